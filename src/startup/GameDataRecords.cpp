/*
 * Brings a game's data up and hands out its saved records, one object for each record class.
 * `InitData` goes from tables to goods to records, and only then reports itself ready. `Record`,
 * `LoadUserData` and `RecordJson` all reach a record through `RecordAt`, which makes and loads it
 * on first use. `StopRun` moves the records to `old_`, where they stay until the next full load.
 */
#include "config/BaseCfgs.h"
#include "core/ClassName.h"
#include "core/KeyValueTools.h"
#include "core/ReflectTools.h"
#include "core/TimeCountdownMgr.h"
#include "core/TimeHelper.h"
#include "startup/GameDataManager.h"
#include "startup/LogMilliseconds.h"
#include "startup/saves/GameDataSaveBufferHelper.h"
#include "startup/saves/SLTools.h"
#include "startup/saves/TempUserData.h"

// The hub's records; its tables are in GameDataManager.cpp.
namespace cafe {

engine::Routine GameDataManager::InitData() {
    if (IsInit()) {
        co_return;
    }
    LoadConfig();
    Init_GlobalGoodsManifest();
    // Some records change while they are read, because a day has passed. That must be kept, too.
    GameDataSaveBufferHelper::Start();
    LoadUserData();
    co_await engine::EndOfFrame{};
    // Set after the records are loaded and the frame has ended, so `IsInit` stays false for
    // whoever asks in between.
    Instance().isInit_ = true;
    TimeCountdownMgr::Instance().register24TimeCheck(&Instance(), {&Instance(), &GameDataManager::StartNewDay});
}

void GameDataManager::StopRun() {
    Instance().isInit_ = false;
    GameDataSaveBufferHelper::Clear();
    ForgetRecords();
}

void GameDataManager::StartNewDay() {
    Record<TempUserData>().Set("ReplaceShareCount", "0");
}

// ---- records

std::size_t GameDataManager::RecordPlace(const std::type_info& type) {
    // The place is the index of the class in the family's registered order, and `records_` uses
    // the same index.
    const std::optional<std::size_t> place = ReflectTools::PlaceOf<AnyUserData>(type);
    if (!place) {
        throw std::logic_error(ClassName(type) + " has no SAVE_RECORD");
    }
    return *place;
}

AnyUserData& GameDataManager::RecordAt(std::size_t place) {
    const auto& classes = ReflectTools::All<AnyUserData>();
    // Makes room on the first call and again after `ForgetRecords`. Otherwise the size is
    // unchanged and nothing moves, so the reference below stays valid even if loading one record
    // asks for another.
    records_.resize(classes.size());
    std::unique_ptr<AnyUserData>& record = records_[place];
    if (!record) {
        record = classes[place].make(); // before it is read: it may ask for itself when it completes itself
        SLTools::Load(*record);
    }
    return *record;
}

void GameDataManager::LoadUserData() {
    const LogMilliseconds time("==FromJson UserData Load total: ");
    for (std::size_t place = 0; place < ReflectTools::All<AnyUserData>().size(); ++place) {
        Instance().RecordAt(place);
    }
    // Only now, with the new records loaded, are the old objects destroyed; a reference from
    // before `StopRun` must not be used after this.
    Instance().old_.clear();
}

// Screens that are just being taken down may still look at their records.
void GameDataManager::ForgetRecords() {
    // The exchange empties `records_` first, so the next request for a record makes a new object.
    // Places that nobody has asked for are null and skipped.
    for (std::unique_ptr<AnyUserData>& record : std::exchange(Instance().records_, {})) {
        if (record) {
            record->Forget();
            Instance().old_.push_back(std::move(record));
        }
    }
}

std::optional<std::string> GameDataManager::RecordJson(std::string_view name) {
    const std::vector<std::string_view> names = ReflectTools::Names<AnyUserData>();
    const auto found = std::ranges::find(names, name);
    if (found == names.end()) {
        return std::nullopt;
    }
    AnyUserData& record = Instance().RecordAt(static_cast<std::size_t>(found - names.begin()));
    record.BeforeSave();
    return record.ToJson();
}

bool GameDataManager::HasData() {
    // The overload with an error code doesn't throw, and a link counts as there even when its
    // target is gone.
    std::error_code error; // one that can't be opened is there, too
    return exists(std::filesystem::symlink_status(SLTools::persistentDataPath() / "DailyUserData", error));
}

bool GameDataManager::HasCheckCloudData() {
    return KeyValueTools::GetString("CheckCloudData", "-1") != "-1";
}

void GameDataManager::SetHasCheckCloudData(bool) {
    // The argument is ignored: passing false stores "1" as well.
    KeyValueTools::SetString("CheckCloudData", "1");
}

// ---- time

bool GameDataManager::GetServerTimeStamp(std::int64_t& serverTime) {
    // Filled in even when the answer is false, so callers must look at the result before they rely
    // on the time.
    serverTime = NowTimeStamp();
    return TimeHelper::IsServerTimeSynced();
}

std::int64_t GameDataManager::NowTimeStamp() {
    return TimeHelper::GetServerTime_Now();
}

} // namespace cafe

/*
 * Keeps texts by key in a record, and lends it to SavedTexts as its storage once KeepSavedTexts
 * has run.
 */
#include "startup/saves/TempUserData.h"

#include "core/SavedTexts.h"
#include "startup/GameDataManager.h"
#include "startup/saves/SaveRecord.h"

namespace cafe {

SAVE_RECORD(TempUserData);

std::string TempUserData::Get(std::string_view key, std::string_view defaultValue) const {
    const auto found = datas.find(key);
    return found == datas.end() ? std::string(defaultValue) : found->second;
}

void TempUserData::Set(std::string_view key, std::string_view value) {
    datas.insert_or_assign(std::string(key), std::string(value));
    SaveData();
}

// Changes nothing, in spite of its name. "True" and "TRUE" count as true, because | 0x20 makes
// ASCII letters small. A missing key or another word gives the default, so "False" matters only
// where that is true.
bool TempUserData::SetBool(std::string_view key, bool defaultValue) const {
    const std::string text = Get(key);
    const auto is = [&](std::string_view word) {
        return std::ranges::equal(text, word, {}, [](char letter) { return static_cast<char>(letter | 0x20); });
    };
    return is("true") || (defaultValue && !is("false"));
}

void TempUserData::KeepSavedTexts() {
    SavedTexts& texts = SavedTexts::Instance();
    // The record is looked up at each call, not held.
    texts.Get = [](std::string_view key, std::string_view defaultValue) {
        return GameDataManager::Record<TempUserData>().Get(key, defaultValue);
    };
    texts.Set = [](std::string_view key, std::string_view value) {
        GameDataManager::Record<TempUserData>().Set(key, value);
    };
}

} // namespace cafe

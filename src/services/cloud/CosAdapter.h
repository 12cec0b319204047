#pragma once

#include "core/MonoSingleton.h"
#include "platform/cloud/CloudBridge.h"
#include "platform/cloud/CosTempToken.h"
#include "platform/login/LoginGame.h"
#include "services/cloud/COSPostData.h"

#include <chrono>

namespace cafe {

// Keeps a copy of the player's game in the cloud. Guests have none. Each request ends in one answer, whatever happens
// on the way, and until then a notice says that the game is busy.
//
//     CosAdapter::Instance().HeadData({this, &Pop_Login::HeadCame});    void HeadCame(const CosResult&)
class CosAdapter final : public MonoSingleton<CosAdapter> {
public:
    static constexpr bool kOutlivesGame = true;
    static constexpr const char* PathInHierarchy = "Vex_SDK/CosAdapter";

    using Answer = Callback<const CosResult&>;
    using TokenAnswer = Callback<const std::string&, const CosTempToken*>;

    // After a second request of one kind, its `Answer` hears both answers, and the first one's none.
    void HeadData(Answer onHeadAction) { Request(head, std::move(onHeadAction)); } // `Fail`: there is none
    void PutData(CloudBridge::MayReplace mayReplace, Answer onPutAction) {
        mayReplace_ = std::move(mayReplace);
        Request(put, std::move(onPutAction));
    }
    void GetData(Answer onGetAction) { Request(get, std::move(onGetAction)); } // it has replaced the saves here
    // Fetches the copy, and leaves the saves alone. ZipUserData::FetchedRecord knows what is in it. `Fail`: there is
    // none.
    void LookAtData(Answer onLookAction) { Request(look, std::move(onLookAction)); }

    // The game ends, and the copy that is there hasn't been seen. Packs the game, and leaves the rest to the storage.
    static void PutLast(CloudBridge::MayReplace mayReplace);

    // What the storage wants to know, also as JSON; an empty text and null when there is no way to it.
    void GetToken(COSPostData::Type type, TokenAnswer onAction);

    static void ShowProgressDialog(const std::string& title, const std::string& msg);
    static void HideProgressDialog();

    // A storage that says nothing for so long won't answer any more. In real time.
    std::chrono::milliseconds patience{60'000};

private:
    enum Kind { head, put, get, look };
    struct Way;
    static const Way kWays[]; // by their kind

    void Request(Kind kind, Answer action);
    void Forward(Kind kind, const std::string& strJson);
    CloudBridge::Answer AwaitAnswer(Kind kind);
    engine::Routine GiveUp(CloudBridge::Answer answer);
    void End(Kind kind, CosResult::Type type, const char* msg);

    void NativeCallHeadData(const std::string& msg);
    void NativeCallPutData(const std::string& msg);
    void NativeCallGetData(const std::string& msg);
    void NativeCallLookAtData(const std::string& msg);

    std::array<Answer, 4> actions_; // by their kind, too
    CloudBridge::MayReplace mayReplace_;
};

} // namespace cafe

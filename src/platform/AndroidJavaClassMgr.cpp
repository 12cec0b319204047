/*
 * Answers the game's requests to its device on a desktop, with SDL for message boxes and the
 * clipboard. One device object sits in a singleton; calls reach it through Instance(), and Use()
 * swaps it for another. Loading takes two steps: NativeLoadingDialog asks the device, and the
 * desktop device sets the dialog's state.
 */
#include "platform/AndroidJavaClassMgr.h"

#include "core/BuildSetting.h"
#include "core/LLog.h"
#include "engine/Engine.h"
#include "platform/Loom.h"
#include "platform/NativeLoadingDialog.h"
#include "platform/VexSDK.h"
#include "platform/WebPage.h"

#include <SDL.h>
#include <sys/wait.h>

namespace cafe {
namespace {

// Which device it is; the desktop when nobody said so.
struct Device final : Singleton<Device> {
    static constexpr bool kOutlivesGame = true;

    std::unique_ptr<AndroidJavaClassMgr> device = std::make_unique<AndroidJavaClassMgr>();
};

} // namespace

AndroidJavaClassMgr& AndroidJavaClassMgr::Instance() {
    return *Device::Instance().device;
}

void AndroidJavaClassMgr::Use(std::unique_ptr<AndroidJavaClassMgr> device) {
    // The old device is destroyed here, so a reference from Instance() or GetInternalPath() must
    // not be kept across the swap.
    Device::Instance().device = device ? std::move(device) : std::make_unique<AndroidJavaClassMgr>();
}

bool AndroidJavaClassMgr::IsDev() {
    return BuildSetting::IsDB();
}

const std::string& AndroidJavaClassMgr::GetInternalPath() {
    // An empty answer isn't kept, so a device that learns its folder late is asked again; the
    // first real path stays.
    if (internalPath_.empty()) {
        internalPath_ = FindInternalPath();
    }
    return internalPath_;
}

void AndroidJavaClassMgr::ExitGame() {
    engine::Engine::Get().Quit();
}

void AndroidJavaClassMgr::ShowLoading(const std::string& title, const std::string& msg) {
    // Set, not ShowLoading: that one calls the device and would come back here without end.
    NativeLoadingDialog::Instance().Set(true, title, msg);
}
void AndroidJavaClassMgr::HideLoading() {
    NativeLoadingDialog::Instance().Set(false);
}

void AndroidJavaClassMgr::ShowAlert(const std::string& sTitle, const std::string& sMsg, const std::string& sOneBtn,
                                    const std::string& sTwoBtn) {
    Log::w("alert", sTitle + ": " + sMsg);
    if (!engine::Engine::Get().Options().window) { // nobody looks
        return;
    }
    const SDL_MessageBoxButtonData buttons[] = {{SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT, 1, sOneBtn.c_str()},
                                                {0, 2, sTwoBtn.c_str()}};
    SDL_Window* const window = SDL_GetKeyboardFocus(); // none after the player has closed it
    const SDL_MessageBoxData box{SDL_MESSAGEBOX_INFORMATION, window,  sTitle.c_str(), sMsg.c_str(),
                                 sTwoBtn.empty() ? 1 : 2,    buttons, nullptr};
    int choice = 0;
    // SDL returns 0 for success and gives -1 as the choice when the box is closed without a
    // button, so just 1 or 2 goes on. The answer is queued for the main thread rather than given
    // inside this call.
    if (SDL_ShowMessageBox(&box, &choice) == 0 && choice > 0) {
        Loom::QueueOnMainThread([choice] { VexSDK::Instance().AlertCallBack(std::to_string(choice)); });
    }
}

void AndroidJavaClassMgr::ShowPrivacyWeb(const std::string& sUrl) {
    if (!engine::Engine::Get().Options().window) { // nobody looks
        Log::w("web", sUrl);
        return;
    }
    // waitpid with WNOHANG gives 0 while the program runs, its pid once it has ended, which also
    // reaps it, and -1 when there is no such child. The last two drop the entry.
    std::erase_if(openers_, [](pid_t opener) { return waitpid(opener, nullptr, WNOHANG) != 0; });
    if (const pid_t opener = WebPage::Open(sUrl); opener != 0) {
        openers_.push_back(opener);
    }
}

void AndroidJavaClassMgr::CopyTextToClipboard(const std::string& str) {
    if (SDL_SetClipboardText(str.c_str()) != 0) {
        Log::w("clipboard", SDL_GetError());
    }
}

void NativeLoadingDialog::ShowLoading(const std::string& title, const std::string& msg) {
    Log::i("===========ShowLoading===============");
    AndroidJavaClassMgr::Instance().ShowLoading(title, msg);
}
void NativeLoadingDialog::HideLoading() {
    Log::i("===========HideLoading===============");
    AndroidJavaClassMgr::Instance().HideLoading();
}

} // namespace cafe

#pragma once

#include "core/Common.h"

#include <memory>
#include <sys/types.h>

namespace cafe {

// Everything that the game asks of the device it runs on, by the names of a phone's own calls. These answers are the
// desktop's: what it doesn't have is empty or does nothing. Another device derives from this class.
class AndroidJavaClassMgr : public Object {
public:
    static AndroidJavaClassMgr& Instance();
    // Who answers from now on; null: the desktop again.
    static void Use(std::unique_ptr<AndroidJavaClassMgr> device);

    // Is there a phone's native layer behind these calls?
    virtual bool IsNative() const { return false; }
    // A static method of one of its other classes; one that answers nothing answers false. It may throw.
    virtual bool CallStatic(const std::string& /*javaClass*/, std::string_view /*method*/,
                            const std::vector<std::string>& /*arguments*/) {
        return false;
    }

    // ---- the app
    virtual void* GetCurrentActivity() { return nullptr; }
    virtual void* GetCurApplication() { return nullptr; }
    virtual std::string GetPackageName() { return ""; }
    virtual std::string GetPackageName2() { return ""; }
    virtual std::string GetAppVer() { return ""; }
    virtual std::string GetAppVersionCode() { return ""; } // a number
    virtual bool IsDev();
    virtual void InitSelfCrash() {}
    virtual void TestCrash() {}
    virtual void ExitGame();
    virtual void ReStart() {}

    // ---- what the player sees
    virtual void ShowLoading(const std::string& title, const std::string& msg);
    virtual void HideLoading();
    // The choice comes back as "1" or "2" to `VexSDK::AlertCallBack`. One button only when the second text is empty.
    virtual void ShowAlert(const std::string& sTitle, const std::string& sMsg, const std::string& sOneBtn,
                           const std::string& sTwoBtn);
    virtual void ShowPrivacy(const std::string&, const std::string&, const std::string&, const std::string&) {}
    virtual void ShowPrivacyWeb(const std::string& sUrl);
    virtual bool IsMessageNotificationServiceOpen() { return true; }
    virtual void OpenNotification() {}
    virtual void CopyTextToClipboard(const std::string& str);

    // ---- permissions, names separated by commas
    virtual void RequestPermissions(const std::string&) {}
    virtual std::string GetPermisions() { return ""; }
    virtual bool IsGranted(const std::string& /*permission*/) { return false; }

    // ---- the device
    virtual std::string GetUUID() { return ""; }
    // The app's own folder; asked until there is one.
    const std::string& GetInternalPath();
    virtual std::string GetFreeSpace() { return "100"; }
    virtual std::string GetIMEI() { return ""; }
    virtual std::string GetAndroidID() { return ""; }

protected:
    virtual std::string FindInternalPath() { return ""; }

private:
    std::string internalPath_;
    std::vector<pid_t> openers_; // programs that are showing web pages
};

} // namespace cafe

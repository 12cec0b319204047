/*
 * Checks when the title announces a newer version of the game. Announce replaces the phone and the
 * network before it creates GameManager, so the start gets the prepared version from its request.
 * It then waits at the title, and the tests look at whether the pop is open.
 */
#include "StartWorld.h"

#include "platform/AndroidJavaClassMgr.h"
#include "platform/HttpRequest.h"
#include "platform/Settings.h"
#include "ui/PopManager.h"
#include "ui/names/PopName.h"

namespace cafe {
namespace {

struct VersionTest : StartWorld {
    struct Phone final : AndroidJavaClassMgr {
        // Static, because the Phone itself is handed over to AndroidJavaClassMgr and the test
        // keeps no pointer to it. It outlives a test, so Announce clears it.
        static inline std::string opened;
        std::string GetAppVersionCode() override { return "11"; }
        void ShowPrivacyWeb(const std::string& sUrl) override { opened = sUrl; }
    };

    // Comes to the title while the makers announce that version.
    void Announce(const std::string& version) {
        Phone::opened.clear();
        AndroidJavaClassMgr::Use(std::make_unique<Phone>());
        Settings::Instance().Set("VersionService", R"({"host": "http://versions"})");
        Settings::Instance().Set("VexSDK/VexSDKSetting", R"({"channelName": "TapTap"})");
        HttpRequest::Instance().transport = [version](WebRequest request) {
            request.ok = true;
            // In the raw string both backslashes stay, so the JSON value holds a backslash and an
            // n instead of a line break. The version is put in without quotes and is therefore a
            // number.
            request.text =
                R"({"update": true, "title": "News", "content": "One\\nTwo", "url": "https://cafe", "version": )" +
                version + "}";
            return request;
        };
        ComeBack();
        GameManager::Create();
        ASSERT_TRUE(Until(&CanLogin));
        // Two seconds for the answer to arrive and the pop to open, or to show that it doesn't.
        Frames(120);
    }
    static bool IsShown() { return PopManager::Instance().IsOpening(PopName::Pop_VersionUpdate); }
};

TEST_F(VersionTest, ANewerOneIsAnnouncedOverTheTitle) {
    Announce("12.9");
    ASSERT_TRUE(IsShown());
    Tap("Go");
    EXPECT_EQ(Phone::opened, "https://cafe");
    Frames(60);
    EXPECT_FALSE(IsShown());
    Tap("ClickRange");
    EXPECT_TRUE(Until(&IsInHall));
    EXPECT_FALSE(IsShown());
}

TEST_F(VersionTest, TheSameOneIsNoNews) {
    // The phone says "11" and the announced 11.9 counts as the same, so only the whole number is
    // compared; 12.9 above is newer.
    Announce("11.9");
    EXPECT_FALSE(IsShown());
}

} // namespace
} // namespace cafe

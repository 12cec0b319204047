#pragma once

#include "core/Singleton.h"
#include "platform/consent/AuthenticationAsset.h"

namespace cafe {

// What the identity service says about a player.
struct ResponseData {
    static constexpr int kNoAnswer = -1, kRefused = -2; // by the service's network, or by the game itself

    int errcode = kNoAnswer; // 0: the service answered; anything else is its own complaint
    int status = -1;         // 0 identified, 1 still looking, 2 there is no such person
    std::string pi;          // how the service calls an identified player
    std::string errmsg;      // its whole answer, which names the player: never for the log
};

// Asks the identity service whether a name and a national ID number belong together. What is sent is encrypted and
// signed; nothing of it is written into the log.
class Authentication final : public Singleton<Authentication> {
public:
    static constexpr bool kOutlivesGame = true;

    using Answer = Callback<const ResponseData&>;

    std::string secretKey; // 32 hexadecimal digits
    std::string appID, bizId;
    bool isTest = false;

    // Credentials that came from elsewhere stay, unless the settings ask for the test mode.
    static bool InitConfig();

    // `ai` is how the game calls the player. A test code counts in test mode only.
    static void GetIdCard(const std::string& name, const std::string& cardID, const std::string& ai, Answer callAction,
                          const std::string& testCode = "");
    // How far an earlier question has come.
    static void QueryIdCard(const std::string& ai, Answer callAction, const std::string& testCode = "");
    // Reports that an identified player comes (1) or goes (0).
    static void Loginout(const std::string& ai, const std::string& pi, int bt, const std::string& testCode = "");

    static std::int64_t GetTimeStamp();
    static std::string SHA256(std::string_view text);
    static ResponseData GetResult(const std::string& text);

private:
    void Post(const std::string& url, const std::string& content, Answer callAction);
};

} // namespace cafe

#pragma once

#include "core/Singleton.h"

namespace cafe {

// The notice that the game is busy with something the player waits for.
class NativeLoadingDialog final : public Singleton<NativeLoadingDialog> {
public:
    static constexpr bool kOutlivesGame = true;

    static void ShowLoading(const std::string& title, const std::string& msg);
    static void HideLoading();

    // On a device without such a notice of its own the game's screens show it.
    void Set(bool isShown, std::string title = "", std::string msg = "") {
        isShown_ = isShown;
        title_ = std::move(title);
        msg_ = std::move(msg);
        onChanged();
    }
    bool IsShown() const { return isShown_; }
    const std::string& Title() const { return title_; }
    const std::string& Message() const { return msg_; }
    Listeners<> onChanged;

private:
    bool isShown_ = false;
    std::string title_, msg_;
};

} // namespace cafe

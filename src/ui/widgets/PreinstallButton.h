#pragma once

#include "ui/widgets/CustomImageText.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/PriceGround.h"
#include "ui/widgets/UIButton.h"

#include <optional>

namespace cafe {

enum class PreinstallButtonStyle { Purchase = 0, Normal = 1, Reward = 2, Disable = 3 };
BOOST_DESCRIBE_ENUM(PreinstallButtonStyle, Purchase, Normal, Reward, Disable)

// The button that pops do things with: buy for a price, go on, watch a film, or not now. Texts are ids.
//
//     m_Buy->SetPriceWithFix_Coin(price, "UI_LevelUp", cfg.videofixcoin() * 0.01F, {this, &Pop::OfferFilm});
//     m_Buy->onClick.Add(this, &Pop::Buy);
class PreinstallButton final : public GameBase {
public:
    Listeners<> onClick;

    void SetPrice(std::int64_t price, std::string_view stateLanID, std::string_view spriteResName);

    // Also says how much is missing. The callback hears whether the player has at least the part `fixCoinRate` of the
    // price, though not all of it: then a film may make up for the rest.
    using CanFix = Callback<bool>;
    void SetPriceWithFix_Coin(std::int64_t price, std::string_view stateLanID, float fixCoinRate = 1, CanFix = {});
    void SetPriceWithFix_Exp(std::int64_t price, std::string_view stateLanID, float fixCoinRate = 1, CanFix = {});
    void SetPriceWithFix_Debris(std::int64_t price, std::string_view stateLanID, float fixCoinRate = 1, CanFix = {});
    void SetPriceWithFix_Chip(std::int64_t price, std::string_view stateLanID, float fixCoinRate = 1, CanFix = {});
    void SetPriceWithFix_Diamond(std::int64_t price, std::string_view stateLanID, float fixCoinRate = 1, CanFix = {});

    // Whether a tap on the price would buy, where that takes more than what it says: see `PriceGround`. It holds until
    // another price is set.
    void SetWouldBuy(std::function<bool()> wouldBuy) { ground_->SetWouldBuy(std::move(wouldBuy)); }

    void SetNormalText(std::string_view normalTextID);
    // Without a film the look is the same, but for the camera.
    void SetRewardText(std::string_view textID, bool isFilm = true);
    void SetDisableText(std::string_view disablelTextID);

    void Created() override;

private:
    struct Currency {
        std::string_view goodsID, sprite, notEnoughFormat1;
    };
    void SetPriceWithFix(const Currency& currency, std::int64_t price, std::string_view stateLanID, float fixCoinRate,
                         const CanFix& canFix);
    void Show(PreinstallButtonStyle style, const Ref<CustomImageText>& label, std::string_view textID);
    std::string Number(std::int64_t number) const;
    void SetNeed(const std::string& text);
    void FitPrice();
    void OnClickButton() { onClick(); }

    Ref<UIButton> Button;
    Ref<DisplayObjectGroup> DiffStyle;
    Ref<CustomImageText> Price, State;       // what it costs, and what it does
    Ref<CustomImageText> NeedPriceImageText; // what is missing; may be missing itself
    Ref<CustomImageText> NormalText, RewardText, DisableText;
    Ref<PriceGround> ground_;
    Ref<engine::Node> camera_;
    std::optional<float> besideCamera_; // where the words of a film are
    bool showByBigNum = false;          // 1.2K

    FIELDS(PreinstallButton, GameBase, Button, DiffStyle, Price, State, NeedPriceImageText, NormalText, RewardText,
           DisableText, ground_, camera_, showByBigNum)
};

} // namespace cafe

#pragma once

#include "engine/text/Text.h"
#include "ui/PopBase.h"
#include "ui/widgets/DisplayObjectGroup.h"
#include "ui/widgets/UIButton.h"

namespace cafe {

enum class Pop_AllNight_Style_Enum { Null = 0, Main = 1, Lottery = 2 };
BOOST_DESCRIBE_ENUM(Pop_AllNight_Style_Enum, Null, Main, Lottery)

// Shall the café stay open through the night? Whatever the answer, it is morning afterwards. Nothing in the game opens
// this; a night costs nothing and brings nothing.
class Pop_AllNight final : public PopBase {
public:
    void Created() override;
    void Shown() override;

protected:
    void Opened() override;
    void Closed() override;

private:
    static constexpr const char* kKey = "Pop_AllNight_CountDown";

    void Tick();
    void EndChoice();
    void Cancel();
    void StartNight();

    Ref<engine::Text> RemainTimes_, CountdownToPass_;
    Ref<UIButton> CancelButton_, AllnightButton_;
    Ref<DisplayObjectGroup> PopStyle_;
    int playerChooseCountDown_ = 0; // seconds

    FIELDS(Pop_AllNight, PopBase, RemainTimes_, CountdownToPass_, CancelButton_, AllnightButton_, PopStyle_)
};

} // namespace cafe

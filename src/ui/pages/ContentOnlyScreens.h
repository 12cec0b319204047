#pragma once

#include "ui/StackPopBase.h"
#include "ui/WindowBase.h"
#include "ui/names/PopName.h"

namespace cafe {

// Screens with nothing of their own, for something that was made on the spot. `Get` opens the screen and puts `content`
// into it, as it is placed. It takes the place of what was there, and ends when the screen closes.
//
//     Pop_ContentOnly::Get(letter, letter.FindDeep("Read")->Get<UIButton>());

class Window_ContentOnly final : public WindowBase {
public:
    static Window_ContentOnly* Get(engine::Node& content);
    void Close() override;

private:
    Ref<engine::Node> m_ContentPlace;

    FIELDS(Window_ContentOnly, WindowBase, m_ContentPlace)
};

// A pop waits for its turn, and so may the content. A click on `close` closes it.
class Pop_ContentOnly final : public PopBase {
public:
    static Pop_ContentOnly* Get(engine::Node& content, engine::Button* close);

protected:
    void Closed() override;

private:
    Ref<engine::Node> m_Place;

    FIELDS(Pop_ContentOnly, PopBase, m_Place)
};

// A stacked pop lies over everything that is open. A tap beside the content closes it.
class StackPop_ContentOnly final : public StackPopBase {
public:
    static StackPop_ContentOnly* Get(engine::Node& content);
    PopName ParentPop() const override { return PopName::Any; }

protected:
    void Closed() override;

private:
    Ref<engine::Node> m_Place;

    FIELDS(StackPop_ContentOnly, StackPopBase, m_Place)
};

} // namespace cafe

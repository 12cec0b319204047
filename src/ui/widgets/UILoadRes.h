#pragma once

#include "core/GameBase.h"
#include "engine/text/Text.h"

namespace cafe {

// The turning wheel over everything while the game waits for somebody else: login, cloud save. Who has nothing to say
// in it has a notice of his own.
class UILoadRes final : public BaseMonoClass {
public:
    void Show() { GetNode().SetActive(true); }
    void Hide() { GetNode().SetActive(false); }

    void Created() override;

private:
    void Refresh();

    Ref<engine::Text> Title, Message;

    FIELDS(UILoadRes, BaseMonoClass, Title, Message)
};

} // namespace cafe

#pragma once

#include "engine/text/Text.h"
#include "ui/PopBase.h"

namespace cafe {

// Nobody can tell the time yet. It goes by itself as soon as somebody does.
class Pop_SyncTime final : public PopBase {
public:
    void Opened() override;
    void Step() override;

private:
    Ref<engine::Text> m_Text;

    FIELDS(Pop_SyncTime, PopBase, m_Text)
};

} // namespace cafe

#pragma once

#include "core/GameBase.h"
#include "ui/redpoint/RedPointData.h"

namespace cafe {

// One red dot for whole groups, looked after every two seconds or so. Under `m_SaveName` other screens see it, too.
class RedPointCheck final : public BaseMonoClass {
public:
    void Started() override;

private:
    void Check();

    std::string m_SaveName;
    std::vector<RedPointGroup> m_Groups;
    Ref<engine::Node> m_RedPoint;

    FIELDS(RedPointCheck, BaseMonoClass, m_SaveName, m_Groups, m_RedPoint)
};

// A red dot that is lit while any `RedPointCheck` with one of `m_Names` is, even if that one's screen is closed.
class RedPointTempMenuCheck final : public BaseMonoClass {
public:
    void Started() override;

private:
    void Check();

    std::vector<std::string> m_Names;
    Ref<engine::Node> m_RedPoint;

    FIELDS(RedPointTempMenuCheck, BaseMonoClass, m_Names, m_RedPoint)
};

} // namespace cafe

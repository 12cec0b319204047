#pragma once

#include "core/Common.h"
#include "core/kinds/ActionConditionTypeEnum.h"

#include <optional>
#include <string>
#include <vector>

namespace cafe {

// What a goal counts: the name of an ActionConditionTypeEnum member, and values, of which the first says whom or what
// the action is about. Each kind of goal reads them from its own table.
class ActionCondition {
public:
    virtual ~ActionCondition() = default;

    virtual std::string_view GetActionType() const = 0;
    virtual std::vector<std::string> GetActionValues() const = 0;

    // A member's name, or any number.
    static std::optional<ActionConditionTypeEnum> ParseType(std::string_view text);
};

// For the tables whose rows have Value1 to Value3.
template <class Cfg>
struct ThreeValueActionCondition final : ActionCondition {
    explicit ThreeValueActionCondition(const Cfg& row) : cfg(row) {}

    std::string_view GetActionType() const override { return cfg.actiontype(); }
    std::vector<std::string> GetActionValues() const override { return {cfg.value1(), cfg.value2(), cfg.value3()}; }

    const Cfg& cfg;
};

// For the tables whose rows have ActionID and ActionValue.
template <class Cfg>
struct TargetActionCondition final : ActionCondition {
    explicit TargetActionCondition(const Cfg& row) : cfg(row) {}

    std::string_view GetActionType() const override { return cfg.actiontype(); }
    std::vector<std::string> GetActionValues() const override {
        return {cfg.actionid(), Format("{}", cfg.actionvalue())};
    }

    const Cfg& cfg;
};

} // namespace cafe

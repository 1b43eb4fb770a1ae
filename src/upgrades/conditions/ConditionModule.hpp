#pragma once
#include "engine/object/Component.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"

/// What must hold before the player can use something that has no levels. `UIConditionModule` shows it.
class ConditionModule final : public Component {
public:
    DESCRIBED(ConditionModule);
    static constexpr int order = -1;
    const std::vector<std::shared_ptr<IUP_Condition>>& Conditions() const { return _conditions; }
    bool IsAllDone() const;

protected:
    void OnWake() override;

private:
    std::vector<std::shared_ptr<IUP_Condition>> _conditions;
};

#pragma once
#include "items/equipment/EquipmentItem.hpp"

class Animator;
class DiNode;

/// A tool that tells the wearer's animator that it is in his hand.
class HandTool : public EquipmentItem {
public:
    DESCRIBED(HandTool);
    void Activate(SceneObject& source) override;
    void Deactivate(SceneObject& source) override;

protected:
    virtual Animator* FindAnimator(const DiNode& node) const;
    virtual void Hold(Animator& animator, bool isHeld) const;

    std::string _animKeyToolID; ///< animator parameter that is set while the tool is held

private:
    static constexpr float leaveType = -1;
    float _animKeyToolType = leaveType; ///< tells the animator which kind of tool it is; -1 = tells it nothing

    Ref<Animator> _animator; ///< the animator of the actor who put it on last
};

/// Clears away sand.
class VacuumCleanerTool final : public HandTool {
public:
    DESCRIBED(VacuumCleanerTool);
};

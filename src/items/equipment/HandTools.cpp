#include "engine/animation/Animator.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "kernel/services/DiNode.hpp"

/// A tool that tells the wearer's animator that it is in his hand.
class HandTool : public EquipmentItem {
public:
    DESCRIBED(HandTool);

    void Activate(SceneObject& source) override
    {
        const auto* const node = source.GetComponentInParent<DiNode>();
        if (!node) return;
        _animator = FindAnimator(*node);
        if (!_animator) return;
        Hold(*_animator, true);
        if (_animKeyToolType != leaveType) _animator->SetFloat("tools_type", _animKeyToolType);
    }
    void Deactivate(SceneObject&) override
    {
        if (_animator) Hold(*_animator, false);
    }

protected:
    virtual Animator* FindAnimator(const DiNode& node) const { return node.TryGet<Animator>(); }
    virtual void Hold(Animator& animator, bool isHeld) const { animator.SetBool(_animKeyToolID, isHeld); }

    std::string _animKeyToolID; ///< the parameter that is set while it is held

private:
    static constexpr float leaveType = -1;
    float _animKeyToolType = leaveType; ///< which kind of tool the animations show; -1 = as it was

    Ref<Animator> _animator; ///< of who put it on last
};
DESCRIBE(HandTool) { FIELDS(_animKeyToolID, _animKeyToolType); }

/// The pickaxe and whatever else breaks things apart.
class ExtractionTool final : public HandTool {
public:
    DESCRIBED(ExtractionTool);

protected:
    void Hold(Animator& animator, bool isHeld) const override { animator.SetInt(_animKeyToolID, isHeld ? _id : 0); }

private:
    int _id = 0; ///< value of the parameter, which these tools share
};
DESCRIBE(ExtractionTool) { FIELDS(_id); }

/// Clears away sand.
class VacuumCleanerTool final : public HandTool {
public:
    DESCRIBED(VacuumCleanerTool);
};
DESCRIBE(VacuumCleanerTool) {}

/// Burns vines.
class FlamethrowerTool final : public HandTool {
public:
    DESCRIBED(FlamethrowerTool);

protected:
    Animator* FindAnimator(const DiNode& node) const override { return node.Get<Animator>(); }
};
DESCRIBE(FlamethrowerTool) {}

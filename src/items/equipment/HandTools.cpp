/*
 * Shows on the wearer's animator which tool is in use. Activate looks up the animator through the
 * DiNode above the source and keeps it, so that Deactivate can reset the parameter on it without a
 * new search. Tools vary by overriding how the animator is found and how the parameter is written.
 */
#include "items/equipment/HandTools.hpp"
#include "engine/animation/Animator.hpp"
#include "kernel/services/DiNode.hpp"

DESCRIBE(HandTool) { FIELDS(_animKeyToolID, _animKeyToolType); }
DESCRIBE(VacuumCleanerTool) {}

void HandTool::Activate(SceneObject& source)
{
    const auto* const node = source.GetComponentInParent<DiNode>();
    if (!node) return;
    _animator = FindAnimator(*node);
    if (!_animator) return;
    Hold(*_animator, true);
    // Deactivate does not take this value back; it resets only what Hold has set.
    if (_animKeyToolType != leaveType) _animator->SetFloat("tools_type", _animKeyToolType);
}

void HandTool::Deactivate(SceneObject&)
{
    if (_animator) Hold(*_animator, false);
}

Animator* HandTool::FindAnimator(const DiNode& node) const { return node.TryGet<Animator>(); }

void HandTool::Hold(Animator& animator, bool isHeld) const { animator.SetBool(_animKeyToolID, isHeld); }

/// The pickaxe and whatever else breaks things apart.
class ExtractionTool final : public HandTool {
public:
    DESCRIBED(ExtractionTool);

protected:
    // With _id 3 the shared parameter becomes 3 while the tool is held and 0 afterwards, so 0
    // cannot stand for a tool.
    void Hold(Animator& animator, bool isHeld) const override { animator.SetInt(_animKeyToolID, isHeld ? _id : 0); }

private:
    int _id = 0; ///< the parameter's value for this tool: all these tools share one parameter
};
DESCRIBE(ExtractionTool) { FIELDS(_id); }

/// Burns vines.
class FlamethrowerTool final : public HandTool {
public:
    DESCRIBED(FlamethrowerTool);

protected:
    Animator* FindAnimator(const DiNode& node) const override { return node.Get<Animator>().Get(); }
};
DESCRIBE(FlamethrowerTool) {}

/*
 * Switches the hand on only while there is a target, and moves the component's own object, not
 * `HandTransform`, to the target's position.
 */
#include "crafting/workshop/window/UICraftTableTutorialView.hpp"

DESCRIBE(UICraftTableTutorialView) { FIELDS(HandTransform); }

void UICraftTableTutorialView::SetHandTarget(SceneObject* target)
{
    _handTarget = target;
    HandTransform->SetActive(target);
    Follow();
}

void UICraftTableTutorialView::Follow() const
{
    if (_handTarget) Owner().SetPosition(_handTarget->GetPosition());
}

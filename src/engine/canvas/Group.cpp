/*
 * Merges a group's fade and touch settings into an appearance that may already hold those of
 * groups further up. The setters mark the element as changed only when the value differs after
 * clamping. `ApplyAll` climbs to the root first and applies on the way back, so outer groups come
 * before inner ones.
 */
#include "engine/canvas/Group.hpp"
#include <algorithm>

DESCRIBE(Group)
{
    FIELDS(_alpha, _isInteractive, _blocksTouches, _ignoresParents);
    OPERATIONS(SetAlpha, SetInteractive, SetBlocksTouches, SetIgnoresParents);
}

void Group::SetAlpha(float alpha)
{
    alpha = std::clamp(alpha, 0.f, 1.f);
    if (std::exchange(_alpha, alpha) != alpha) MarkChanged();
}

void Group::SetInteractive(bool value)
{
    if (std::exchange(_isInteractive, value) != value) MarkChanged();
}

void Group::SetBlocksTouches(bool value)
{
    if (std::exchange(_blocksTouches, value) != value) MarkChanged();
}

void Group::SetIgnoresParents(bool value)
{
    if (std::exchange(_ignoresParents, value) != value) MarkChanged();
}

void Group::Apply(Appearance& appearance) const
{
    // Must come before the group's own values: 0.5 from above and 0.4 here give 0.2, but 0.4 when
    // parents are ignored. Clip and glow stay as they were.
    if (_ignoresParents) {
        appearance.alpha = 1;
        appearance.isInteractive = appearance.takesTouches = true;
    }
    appearance.alpha *= _alpha;
    appearance.isInteractive &= _isInteractive;
    appearance.takesTouches &= _blocksTouches && _alpha > 0;
}

void Group::ApplyAll(const SceneObject* object, Appearance& appearance)
{
    if (!object) return;
    ApplyAll(object->GetParent(), appearance);
    if (const Group* group = object->GetComponent<Group>(); group && group->IsEnabled()) group->Apply(appearance);
}

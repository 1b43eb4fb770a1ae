/*
 * Holds an on/off state and lets a group keep at most one of its toggles on. Use refuses to switch
 * off a toggle that its group needs, and otherwise goes through SetOn. That stores the new state,
 * has the group switch off the others and raises its own event last.
 */
#include "engine/canvas/controls/Toggle.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include <algorithm>

DESCRIBE(Toggle)
{
    FIELDS(_isOn, _group, _mark, onValueChanged);
    OPERATIONS(SetOn, ShowOn);
}
DESCRIBE(ToggleGroup) { FIELDS(_allowsNone); }

void Toggle::OnWake()
{
    ShowOn(_isOn);
    SetGroup(_group.Get());
}

void Toggle::SetGroup(ToggleGroup* group)
{
    _group = group;
    if (!group) return;
    group->Add(*this);
    if (_isOn) group->SwitchOffAllBut(*this);
}

void Toggle::ShowOn(bool value)
{
    _isOn = value;
    if (_mark) _mark->SetActive(value);
}

void Toggle::SetOn(bool value)
{
    if (value == _isOn) return;
    ShowOn(value);
    if (value && _group) _group->SwitchOffAllBut(*this);
    onValueChanged(value);
}

void Toggle::Use()
{
    const bool mustStayOn = _isOn && _group && !_group->AllowsNone();
    if (mustStayOn) return;
    TouchRouter::IgnoreSecondTap();
    SetOn(!_isOn);
}

void ToggleGroup::Add(Toggle& toggle)
{
    // Drops dead entries and an earlier entry of the same toggle, so each is listed once.
    std::erase_if(_toggles, [&](const Ref<Toggle>& known) { return !known || known == &toggle; });
    _toggles.emplace_back(&toggle);
}

void ToggleGroup::SwitchOffAllBut(const Toggle& chosen)
{
    const std::vector<Ref<Toggle>> toggles = _toggles; // handlers may add some
    // A toggle that has changed groups may still be listed here.
    for (const Ref<Toggle>& toggle : toggles)
        if (toggle && toggle != &chosen && toggle->_group == this) toggle->SetOn(false);
}

/*
 * Shows the conditions of a `ConditionModule` as a row of slots and sets a button by whether all
 * of them are met. The slots are made once and refilled at each `UpdateSlots`; nothing here
 * watches the conditions, so a change appears only after that call.
 */
#include "upgrades/conditions/UIConditionModule.hpp"
#include "ui/widgets/ButtonAccessController.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/conditions/ConditionModule.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"

DESCRIBE(UIConditionModule)
{
    FIELDS(_disableCountPanels, _distanceActivate, _conditionModule, _content, _slotTemplate, _button, _scale);
    OPERATIONS(UpdateSlots, Show, Hide, Upgrade);
}

void UIConditionModule::OnFirstFrame()
{
    UpdateSlots();
    Hide();
}

void UIConditionModule::Init()
{
    if (std::exchange(_isInit, true)) return;
    // Clears what the content held before, so that it contains only the copies made below.
    _content->DestroyChildrenNow();
    // Makes one slot for each condition, in the same order; `UpdateSlots` pairs them by index.
    while (_slots.size() < _conditionModule->Conditions().size())
        _slots.push_back(&CopyBelow(*_slotTemplate, _content.Get()));
}

void UIConditionModule::UpdateSlots()
{
    Init();
    for (std::size_t i = 0; i < _slots.size(); ++i) {
        _slots[i]->UpdateSlot(UP_ResourceSlot::Content::Of(*_conditionModule->Conditions()[i]));
        if (_disableCountPanels) _slots[i]->DisableCountPanel();
    }
    _button->SetButtonState(_conditionModule->IsAllDone());
}

void UIConditionModule::Show()
{
    // Does nothing when already shown, so repeated calls do not restart the animation.
    if (!std::exchange(_isHide, false)) return;
    // Stops a hiding that is still running, which would otherwise work on the same scale.
    _scaling.Kill();
    _scaling = Tween::Scale(Owner(), _scale, 0.25f).Ease(OutBack);
    OnShow();
}

void UIConditionModule::Hide()
{
    if (std::exchange(_isHide, true)) return;
    _scaling.Kill();
    _scaling = Tween::Scale(Owner(), 0, 0.15f).Ease(Linear);
}

void UIConditionModule::Upgrade()
{
    _isDone = true;
    Hide();
}

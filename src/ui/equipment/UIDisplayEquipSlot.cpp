/*
 * Shows a tool's icon and level and lets the slot grow in or shrink away. `UpdateInfo` fills it
 * and connects the button. `Show`, `Hide` and `SetActive` share `_isShown` and the single
 * `_animation`, which they stop before they change the size, so that a shrink left running can't
 * switch off a slot that is shown again.
 */
#include "ui/equipment/UIDisplayEquipSlot.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/IInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"

DESCRIBE(UIDisplayEquipSlot)
{
    FIELDS(_clickCommand, _icon, _label, _button, _overrideLevelInfo);
    OPERATIONS(Show, Hide, SetActive, StopAnimation);
}

void UIDisplayEquipSlot::UpdateInfo(::EquipmentItem& item, int level)
{
    EquipmentItem = &item;
    _icon->SetSprite(item.GetIcon(level));

    if (_overrideLevelInfo) level = FindOverriddenLevel();
    _label->SetText(LocalizationConfig::GetLocalizationFromKey("lvl", "lvl " + std::to_string(level + 1), &*_label));

    // Without this, each update would add one more handler and a tap would run the command several
    // times.
    _button->onClick.Clear();
    if (_clickCommand) _button->onClick.Add(this, [this] { _clickCommand->Click(*EquipmentItem); });
    OnUpdateView();
}

int UIDisplayEquipSlot::FindOverriddenLevel() const
{
    const Ref inventory = DiNodeExternal::Get<IInventory>("player-inventory-collection");
    const auto owned = inventory ? inventory->GetSlot<EquipmentItemSlot>(_overrideLevelInfo) : nullptr;
    return owned ? owned->TierLevel() : 0;
}

// ---- Coming and going

static constexpr float equipSlotGrowTime = 0.35f;

void UIDisplayEquipSlot::Show()
{
    if (_isShown || LockShow) return;
    _isShown = true;
    StopAnimation();
    Owner().SetActive(true);
    _animation = Tween::Scale(Owner(), 1, equipSlotGrowTime).Ease(OutBack);
}

void UIDisplayEquipSlot::Hide()
{
    if (!std::exchange(_isShown, false)) return;
    StopAnimation();
    SceneObject& object = Owner();
    _animation = Tween::Scale(object, 0, equipSlotGrowTime).OnComplete([&object] { object.SetActive(false); });
}

void UIDisplayEquipSlot::SetActive(bool state)
{
    StopAnimation();
    // Set before the object is switched on: `OnEnabled` calls `Show`, which then returns and
    // starts no growth.
    _isShown = state;
    if (state) Owner().SetLocalScale(Vector3::one);
    Owner().SetActive(state);
}

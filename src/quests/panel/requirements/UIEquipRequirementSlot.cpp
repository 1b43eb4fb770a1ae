/*
 * Fills the row each time the panel raises `OnShow`, and hides it when the panel has closed or the
 * step asks for no tool. The level text starts red and turns white once the requirement is met,
 * either straight away or later through the requirement's event. The row listens to one
 * requirement at a time, kept in `_currentRequire`, which also tells a tap what to search for.
 */
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/panel/requirements/QuestEquipRequirement.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "sounds/UISounds.hpp"
#include "ui/motion/TweeningExtensions.hpp"

/// The row below the quest panel that names a tool and the level it must reach. A tap shows where to get it.
class UIEquipRequirementSlot final : public Component {
public:
    DESCRIBED(UIEquipRequirementSlot);

protected:
    void OnWake() override;

private:
    void SetRequrimenet();
    void OnRequirementPassed();
    void FindItem();
    void Show() { SetShown(true); }
    void Hide() { SetShown(false); }
    void SetShown(bool isShown) const;

    Ref<UIQuestInfo> _questInfo;
    Ref<Group> _canvasGroup; ///< stands on a child: this object stays on, to hear the panel
    Ref<Image> _icon;
    Ref<Text> _lvlRequiredText;
    Ref<Button> _button;

    Ref<QuestEquipRequirement> _currentRequire;
};
DESCRIBE(UIEquipRequirementSlot) { FIELDS(_questInfo, _canvasGroup, _icon, _lvlRequiredText, _button); }

void UIEquipRequirementSlot::OnWake()
{
    _questInfo->OnShow.Add(this, &UIEquipRequirementSlot::SetRequrimenet);
    _questInfo->onScreenClose.Add(this, &UIEquipRequirementSlot::Hide);
    _button->onClick.Add(this, &UIEquipRequirementSlot::FindItem);
}

void UIEquipRequirementSlot::SetRequrimenet()
{
    auto* requirement = _questInfo->FindRequirement<QuestEquipRequirement>();
    // The item is also null when the requirement was made empty and loading did not find it.
    if (!requirement || !requirement->Item()) return Hide();
    // `OnShow` comes again for the same requirement whenever the panel returns to view, so without
    // this the handler would be added twice.
    if (_currentRequire)
        _currentRequire->OnRequirementPassed.Remove(this, &UIEquipRequirementSlot::OnRequirementPassed);
    _currentRequire = requirement;

    const int level = requirement->NeededLevel();
    _lvlRequiredText->SetText(LocalizationConfig::GetLocalizationFromKey("lvl", "lvl " + std::to_string(level), this));
    // A tint towards white may still be running from the last time, and would paint over the red.
    Tween::KillAllOf(*_lvlRequiredText);
    _lvlRequiredText->SetColor({1, 0, 0, 1});
    // Icons count from 0, so level 3 takes icon 2. `NeededLevel` is at least 1, which keeps the
    // index from going below 0.
    _icon->SetSprite(requirement->Item()->GetIcon(level - 1));
    // The event is raised only once, and possibly before the row was listening, since requirements
    // are enabled ahead of `OnShow`. One that is already met is therefore played directly.
    if (requirement->IsComplete())
        OnRequirementPassed();
    else
        requirement->OnRequirementPassed.Add(this, &UIEquipRequirementSlot::OnRequirementPassed);
    Show();
}

void UIEquipRequirementSlot::OnRequirementPassed()
{
    constexpr float bounceScale = 1.1f, bounceTime = 0.35f, tintTime = 0.25f;
    TweeningExtensions::DOBounce(_lvlRequiredText->Owner(), bounceScale, 1, bounceTime, OutSine, InSine);
    Tween::Color(*_lvlRequiredText, {1, 1, 1, 1}, tintTime);
}

void UIEquipRequirementSlot::FindItem()
{
    if (const Ref search = DiNodeExternal::Get<Player_FindResources>())
        search->FindAndFocusResource({.resourceType = _currentRequire->Item().Get(), .useDummyRoomImpact = false});
    UISounds::Instance().PlayClickSound3();
}

void UIEquipRequirementSlot::SetShown(bool isShown) const
{
    // The row's own object stays active, so it has to leave the layout explicitly or it would keep
    // its space.
    Require<Element>().SetInLayout(isShown);
    _canvasGroup->Owner().SetActive(isShown);
}

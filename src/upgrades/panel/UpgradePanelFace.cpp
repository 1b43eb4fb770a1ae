#include "config/localization/LocalizationComponent.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "kernel/assets/Settings.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "ui/widgets/ButtonAccessController.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/conditions/CustomCondition.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "upgrades/slots/UP_ResourcesPanel.hpp"
#include "upgrades/slots/UP_UIAdditionalInfo.hpp"

// ---- The offer and the bar

void UpgradePanel::SetState(UpgradePanelState::State state, bool updateContent, bool useAnimation)
{
    if (std::exchange(_state, state) == state) return;
    const UpgradePanelState& entered = CurrentState();
    if (entered.GetStateEnable() == UpgradePanelState::StateEnable::Show) return;
    UpgradePanelState& left = IsCollapsed() ? _expandedStatePreset : _collapsedStatePreset;
    left.HideStatuses();

    constexpr float leaveTime = 0.15f, collapseTime = 0.25f, expandTime = 0.4f;
    Tween& entering = IsCollapsed() ? _collapsedTween : _expandedTween;
    Tween& leaving = IsCollapsed() ? _expandedTween : _collapsedTween;
    entering.Kill();
    leaving.Kill();
    if (left.stateParent) leaving = Tween::Scale(*left.stateParent, 0, leaveTime).Ease(Linear);
    if (entered.stateParent)
        entering = Tween::Scale(*entered.stateParent, 1, IsCollapsed() ? collapseTime : expandTime)
                       .From(0)
                       .Ease(OutBack)
                       .Delay(leaveTime);
    if (!useAnimation) {
        leaving.Complete();
        entering.Complete();
    }
    if (updateContent) UpdateContent();
}

void UpgradePanel::ChangeState()
{
    SetState(IsCollapsed() ? UpgradePanelState::State::Expanded : UpgradePanelState::State::Collapsed);
}

void UpgradePanel::ShowBar()
{
    SetState(UpgradePanelState::State::Collapsed);
    _collapsedStatePreset.SetStatus(Status::Default);
}

void UpgradePanel::DisableCollapseStateInfo()
{
    SetState(UpgradePanelState::State::Collapsed);
    for (const auto& info : _collapsedStatePreset.GetStateStatus(Status::Default).infos) SetActiveIfAny(info, false);
}

// ---- A refresh

void UpgradePanel::UpdateContent(std::optional<int> overrideLevel, bool instant)
{
    if ((!_isShow && !instant) || _levelsInfo.empty() || !_inventory) return;
    if (overrideLevel) TakeLevel(*overrideLevel);

    _requiredResourcePanel->UpdateContent(CurrentLevelInfo()->recipe, *_inventory);
    const Status status = IsMaxLevel() ? Status::MaxLevel : IsBlocked() ? Status::Lock : Status::Default;
    CurrentState().SetStatus(status);
    if (status == Status::Lock) UpdateLockSlots();
    if (_settings.fadeSlots) FadeSlots(1, false);

    SetLabelText();
    SetIcon(GetCurrentLevelIcon());
    SetIconBackground();
    UpdateAdditionalInfos();
    UpdateButtons();
    UpdateButtonCaption();
    onUpdateContent();
}

void UpgradePanel::FadeSlots(float target, bool useAnimation)
{
    constexpr float fadeTime = 0.15f;
    _fadeSlotsSequence.Kill();
    if (useAnimation) _fadeSlotsSequence = Sequence(*this);
    for (const Ref<Group>& group : _slotsGroups)
        if (useAnimation)
            _fadeSlotsSequence.Insert(0, Tween::Alpha(*group, target, fadeTime).Ease(Linear));
        else
            group->SetAlpha(target);
}

// ---- Label and picture

void UpgradePanel::SetLabelText()
{
    // The active one last, since they may share widgets.
    SetLabelTextState(IsCollapsed() ? _expandedStatePreset : _collapsedStatePreset);
    SetLabelTextState(CurrentState());
}

void UpgradePanel::SetLabelTextState(const UpgradePanelState& preset)
{
    const StateStatus& status = preset.GetCurrentStateStatus();
    const std::string name = GetLabelName(_currentLevel);
    if (status.labelText.empty() || name.empty()) return;
    SetLevelTexts(status);

    const bool isReplaced = preset.state == UpgradePanelState::State::Expanded && !status.addLabelText.empty() &&
                            !status.localizationAddLabelText.empty();
    const std::string label = isReplaced ? GetReplaceLabel(status) : Localized(_settings.labelLocalizationKey, name);
    for (const Ref<Text>& text : status.labelText) text->SetText(label);
}

void UpgradePanel::SetLevelTexts(const StateStatus& status)
{
    const int level = CurrentLevelInfo()->level;
    const bool hasTwoLines = level >= 1 && _settings.showLevelText;
    SetActiveIfAny(status.oneLine, !hasTwoLines);
    SetActiveIfAny(status.twoLine, hasTwoLines);
    SetActiveIfAny(status.arrowImage, hasTwoLines);
    SetActiveIfAny(status.currentLevelText, hasTwoLines);
    if (!IsCollapsed()) SetActiveIfAny(status.nextLevelText, hasTwoLines);

    if (status.currentLevelText) {
        const std::string prefix = status.useCustomLevelText ? status.currentLevelPrefixText : "lvl ";
        const std::string key = status.useCustomLevelText ? status.localizationCurrentLevelText : "lvl";
        status.currentLevelText->SetText(Localized(key, prefix + std::to_string(level)));
    }
    if (status.nextLevelText)
        status.nextLevelText->SetText(status.addLabelLevelRange ? GetStatusAddLevelText(status)
                                                                : std::to_string(level + 1));
    if (status.lvlText && !status.addLabelText.empty()) {
        if (auto* const own = status.lvlText->GetComponent<LocalizationComponent>()) own->SetEnabled(false);
        status.lvlText->SetText(GetReplaceLabel(status));
    }
}

std::string UpgradePanel::GetStatusAddLevelText(const StateStatus& status) const
{
    const int synced = status.syncLevelRecipe ? int(status.syncLevelRecipe->Slots().size()) : 0;
    const int own = _recipe ? _recipe->OffsetVisualLevel() + int(_recipe->Slots().size()) : 0;
    return std::to_string(_levelInfoAdd + _currentLevel + 1) + "/" + std::to_string(synced + own);
}

std::string UpgradePanel::GetReplaceLabel(const StateStatus& status) const
{
    const std::string pattern =
        LocalizationConfig::GetLocalizationFromKey(status.localizationAddLabelText, "", this, true);
    const std::string name = Localized(_settings.labelLocalizationKey, GetLabelName(_currentLevel));
    return StringUtilities::Replace(StringUtilities::Replace(pattern, "(\\d+)", name), "(\\f+)",
                                    GetStatusAddLevelText(status));
}

void UpgradePanel::SetIcon(Sprite* sprite)
{
    for (const UpgradePanelState* preset : {&_expandedStatePreset, &_collapsedStatePreset})
        if (const Ref<Image>& icon = preset->GetCurrentStateStatus().icon) icon->SetSprite(sprite);
}

void UpgradePanel::SetIconBackground()
{
    if (_settings.disableLabelImage && !IsCollapsed())
        SetActiveIfAny(_expandedStatePreset.GetStateStatus(Status::Default).backIcon, false);
    else
        SetActiveIfAny(CurrentState().GetCurrentStateStatus().backIcon, true);
}

// ---- Locks and rows

void UpgradePanel::UpdateLockSlots()
{
    if (!_lockSlot) return;
    const auto& conditions = CurrentLevelInfo()->conditions;
    const auto last = std::ranges::find_if(conditions, [](const auto& condition) {
        const auto* const custom = dynamic_cast<CustomCondition*>(condition.get());
        return custom && custom->ShowLast();
    });
    const auto unmet = std::ranges::count_if(conditions, [](const auto& condition) { return !condition->condition(); });
    const bool showsOnlyLast = last != conditions.end() && unmet == 1 && !(*last)->condition();

    while (_lockSlots.size() < conditions.size()) _lockSlots.push_back(&CopyBelow(*_lockSlot, _parentLockSlots.Get()));
    for (std::size_t i = 0; i < _lockSlots.size(); ++i) {
        const bool isShown = i < conditions.size() && (conditions.begin() + i == last) == showsOnlyLast;
        _lockSlots[i]->Owner().SetActive(isShown);
        if (!isShown) continue;
        _lockSlots[i]->ShowCondition(*conditions[i]);
        if (_settings.disableCountPanelLockSlots) _lockSlots[i]->DisableCountPanel();
    }
}

void UpgradePanel::InitAdditionalInfos()
{
    _additionalInfoSlots.clear();
    if (!_additionalInfoParent) return;
    _additionalInfoParent->DestroyChildrenNow();
    for (const Ref<IUP_AdditionalInfo>& supplier : _settings.additionalInfos)
        for (const IUP_AdditionalInfo::AdditionalInfo& row : supplier->InitAdditionalInfos())
            _additionalInfoSlots.emplace_back(&CopyBelow(*_uiAdditionalInfoTemplate, _additionalInfoParent.Get()))
                ->Fill(row);
    _additionalInfoParent->SetActive(!_additionalInfoSlots.empty());
}

void UpgradePanel::UpdateAdditionalInfos()
{
    for (const Ref<UP_UIAdditionalInfo>& row : _additionalInfoSlots) row->Fill(row->Info());
}

// ---- Buttons

void UpgradePanel::UpdateButtons()
{
    if (_buttonUpgrade) _buttonUpgrade->SetButtonState(HasItems() || OffersWhatHeLacks());
    const auto* const switches = ::Settings::GetSettings();
    const bool isForDevelopers = switches && switches->isDebug && !IsMaxLevel() && !IsCollapsed();
    SetActiveIfAny(_buttonDebug, isForDevelopers);
    SetActiveIfAny(_buttonSkipConditions, isForDevelopers && _enableButtonSkipConditions);
}

void UpgradePanel::UpdateButtonCaption()
{
    const auto &names = _settings.buttonLevelNames, &keys = _settings.buttonLocalizationKeys;
    if (!_buttonUpgrade || (names.empty() && keys.empty())) return;
    Text* const caption = _buttonUpgrade->Owner().GetComponentInChildren<Text>(SceneObject::Search::All);
    if (!caption) return;
    if (auto* const own = caption->GetComponent<LocalizationComponent>()) own->SetEnabled(false);
    const std::string english = names.empty() ? caption->GetText() : AtLevel(names, _currentLevel);
    caption->SetText(keys.empty() ? english : Localized(AtLevel(keys, _currentLevel), english));
}

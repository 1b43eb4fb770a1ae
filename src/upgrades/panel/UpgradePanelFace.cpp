/*
 * Fills the widgets of an upgrade panel from the panel's level, recipe and settings, and switches
 * its board between the offer and the bar. `SetState` decides which of the two is current and
 * starts the scaling, but fills nothing; `Refresh` then chooses the status of the current face and
 * writes label, icon, locks and buttons for it. The status has to come first, since the later
 * steps look up their widgets through it. Info rows are made once in `SetUp`, lock slots when a
 * level needs more of them, and both are then refilled.
 */
#include "upgrades/panel/UpgradePanelFace.hpp"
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
#include "upgrades/slots/UP_ResourceSlot.hpp"
#include "upgrades/slots/UP_ResourcesPanel.hpp"
#include "upgrades/slots/UP_UIAdditionalInfo.hpp"

void UpgradePanel::Face::SetUp()
{
    // Emptied before the objects are destroyed, so that `Refresh` finds no row that is gone. A
    // second call thus rebuilds the rows and does not add to them; without a parent the list stays
    // empty.
    _infoRows.clear();
    const Ref<SceneObject>& parent = _panel._additionalInfoParent;
    if (!parent) return;
    parent->DestroyChildrenNow();
    for (const Ref<IUP_AdditionalInfo>& supplier : _panel._settings.additionalInfos)
        for (const IUP_AdditionalInfo::AdditionalInfo& row : supplier->InitAdditionalInfos())
            _infoRows.emplace_back(&CopyBelow(*_panel._uiAdditionalInfoTemplate, parent.Get()))->Fill(row);
    parent->SetActive(!_infoRows.empty());
}

// ---- The offer and the bar

bool UpgradePanel::Face::SetState(UpgradePanelState::State state, bool useAnimation)
{
    // `_state` is empty until the first call, so that call goes through even for `Expanded`, which
    // `State()` already reports by default.
    if (std::exchange(_state, state) == state) return false;
    // From here on `IsCollapsed()` tells the new state. On a change to `Collapsed`, `entered` is
    // the bar and `left` the offer.
    const UpgradePanelState& entered = Current();
    UpgradePanelState& left = IsCollapsed() ? _offer : _bar;
    if (!left.IsAlwaysShown()) left.HideStatuses();

    constexpr float leaveTime = 0.15f, collapseTime = 0.25f, expandTime = 0.4f;
    Tween& entering = IsCollapsed() ? _barScaling : _offerScaling;
    Tween& leaving = IsCollapsed() ? _offerScaling : _barScaling;
    // Both are stopped, as a quick switch back would otherwise leave two tweens pulling the same
    // parent to different scales.
    entering.Kill();
    leaving.Kill();
    if (left.stateParent && !left.IsAlwaysShown()) leaving = Tween::Scale(*left.stateParent, 0, leaveTime).Ease(Linear);
    // The delay lets the old face vanish before the new one grows: the bar is there after 0.15 +
    // 0.25 = 0.4 s, the offer after 0.15 + 0.4 = 0.55 s. A face that is always shown is never
    // scaled.
    if (entered.stateParent && !entered.IsAlwaysShown())
        entering = Tween::Scale(*entered.stateParent, 1, IsCollapsed() ? collapseTime : expandTime)
                       .From(0)
                       .Ease(OutBack)
                       .Delay(leaveTime);
    if (!useAnimation) {
        leaving.Complete();
        entering.Complete();
    }
    return true;
}

void UpgradePanel::Face::HideInfosOfBar()
{
    // Touches the `Default` case only. A later `SetStatus` switches the parents of the cases, not
    // these single widgets.
    for (const auto& info : _bar.GetStateStatus(Status::Default).infos) SetActiveIfAny(info, false);
}

// ---- A refresh

void UpgradePanel::Face::Refresh()
{
    _panel._requiredResourcePanel->UpdateContent(_panel.CurrentLevelInfo()->recipe, *_panel._inventory);
    // The order matters: once all levels are bought, the panel shows `MaxLevel` even if it is
    // blocked as well.
    const Status status = _panel.IsMaxLevel() ? Status::MaxLevel : _panel.IsBlocked() ? Status::Lock : Status::Default;
    Current().SetStatus(status);
    if (status == Status::Lock) UpdateLockSlots();
    // Without animation, so a refresh also ends a fade that still runs: the price is hidden while
    // a paid level is under way and the offer stays, and is visible otherwise.
    if (_panel._settings.fadeSlots) FadePrice(IsOfferPaid() ? 0 : 1, false);

    SetLabelText();
    SetIcon(_panel.GetCurrentLevelIcon());
    SetIconBackground();
    // Each row is filled from the info that it already holds; the suppliers are asked only in
    // `SetUp`.
    for (const Ref<UP_UIAdditionalInfo>& row : _infoRows) row->Fill(row->Info());
    UpdateButtons();
    UpdateButtonCaption();
}

/// Whether the offer stays while the level that he has paid for is under way.
bool UpgradePanel::Face::IsOfferPaid() const { return _offer.IsAlwaysShown() && _panel.IsProcessUpdate(); }

void UpgradePanel::Face::FadePrice(float target, bool useAnimation)
{
    constexpr float fadeTime = 0.15f;
    // Stopped in both cases, or a running fade would go on to overwrite an alpha that is set
    // directly below.
    _fading.Kill();
    if (useAnimation) _fading = Sequence(_panel);
    for (const Ref<Group>& group : _panel._slotsGroups)
        if (useAnimation)
            _fading.Insert(0, Tween::Alpha(*group, target, fadeTime).Ease(Linear));
        else
            group->SetAlpha(target);
}

// ---- Label and picture

void UpgradePanel::Face::SetLabelText() const
{
    // The active one last, since they may share widgets.
    SetLabelTextState(IsCollapsed() ? _offer : _bar);
    SetLabelTextState(Current());
}

void UpgradePanel::Face::SetLabelTextState(const UpgradePanelState& preset) const
{
    const StateStatus& status = preset.GetCurrentStateStatus();
    const std::string name = _panel.GetLabelName(_panel._currentLevel);
    // This skips the level texts too, not only the label.
    if (status.labelText.empty() || name.empty()) return;
    SetLevelTexts(status);

    // `addLabelText` only acts as a switch here; the text that is shown comes from the
    // localization key.
    const bool isReplaced = preset.state == UpgradePanelState::State::Expanded && !status.addLabelText.empty() &&
                            !status.localizationAddLabelText.empty();
    const std::string label =
        isReplaced ? GetReplaceLabel(status) : Localized(_panel._settings.labelLocalizationKey, name);
    for (const Ref<Text>& text : status.labelText) text->SetText(label);
}

void UpgradePanel::Face::SetLevelTexts(const StateStatus& status) const
{
    const int level = _panel.CurrentLevelInfo()->level;
    // At level 0 there is no reached level to show, so only the single line appears.
    const bool hasTwoLines = level >= 1 && _panel._settings.showLevelText;
    SetActiveIfAny(status.oneLine, !hasTwoLines);
    SetActiveIfAny(status.twoLine, hasTwoLines);
    SetActiveIfAny(status.arrowImage, hasTwoLines);
    SetActiveIfAny(status.currentLevelText, hasTwoLines);
    // Asks for the state of the panel, not for the face that `status` belongs to. While the bar is
    // current, the widget for the next level keeps its visibility on both faces.
    if (!IsCollapsed()) SetActiveIfAny(status.nextLevelText, hasTwoLines);

    if (status.currentLevelText) {
        // At level 3 this gives "lvl 3". A custom prefix is joined to the number as it is, so it
        // has to bring its own space.
        const std::string prefix = status.useCustomLevelText ? status.currentLevelPrefixText : "lvl ";
        const std::string key = status.useCustomLevelText ? status.localizationCurrentLevelText : "lvl";
        status.currentLevelText->SetText(Localized(key, prefix + std::to_string(level)));
    }
    // At level 3 the plain form is "4". The range form counts from `_currentLevel` and
    // `_levelInfoAdd`, not from `level`.
    if (status.nextLevelText)
        status.nextLevelText->SetText(status.addLabelLevelRange ? GetStatusAddLevelText(status)
                                                                : std::to_string(level + 1));
    if (status.lvlText && !status.addLabelText.empty()) {
        if (auto* const own = status.lvlText->GetComponent<LocalizationComponent>()) own->SetEnabled(false);
        status.lvlText->SetText(GetReplaceLabel(status));
    }
}

std::string UpgradePanel::Face::GetStatusAddLevelText(const StateStatus& status) const
{
    // With 2 slots in the synced recipe, 3 in the panel's own, no offsets and `_currentLevel` 1,
    // the result is "2/5". A recipe that is not set counts as 0.
    const int synced = status.syncLevelRecipe ? int(status.syncLevelRecipe->Slots().size()) : 0;
    const int own = _panel._recipe ? _panel._recipe->OffsetVisualLevel() + int(_panel._recipe->Slots().size()) : 0;
    return std::to_string(_panel._levelInfoAdd + _panel._currentLevel + 1) + "/" + std::to_string(synced + own);
}

std::string UpgradePanel::Face::GetReplaceLabel(const StateStatus& status) const
{
    const std::string pattern =
        LocalizationConfig::GetLocalizationFromKey(status.localizationAddLabelText, "", &_panel, true);
    const std::string name =
        Localized(_panel._settings.labelLocalizationKey, _panel.GetLabelName(_panel._currentLevel));
    // The name goes in first and the levels last, so the digits of "2/5" never pass through the
    // first replacement.
    return StringUtilities::Replace(StringUtilities::Replace(pattern, "(\\d+)", name), "(\\f+)",
                                    GetStatusAddLevelText(status));
}

void UpgradePanel::Face::SetIcon(const Ref<Sprite>& sprite) const
{
    // Both faces get the picture, so the one that is not current has it too when it appears. Only
    // the icon of each face's current status is set.
    for (const UpgradePanelState* preset : {&_offer, &_bar})
        if (const Ref<Image>& icon = preset->GetCurrentStateStatus().icon) icon->SetSprite(sprite);
}

void UpgradePanel::Face::SetIconBackground() const
{
    // The setting hides the back icon of the offer's `Default` case only; those of the other two
    // cases are then left as they are.
    if (_panel._settings.disableLabelImage && !IsCollapsed())
        SetActiveIfAny(_offer.GetStateStatus(Status::Default).backIcon, false);
    else
        SetActiveIfAny(Current().GetCurrentStateStatus().backIcon, true);
}

// ---- Locks

void UpgradePanel::Face::UpdateLockSlots()
{
    if (!_panel._lockSlot) return;
    const auto& conditions = _panel.CurrentLevelInfo()->conditions;
    const auto last = std::ranges::find_if(conditions, [](const auto& condition) {
        const auto* const custom = dynamic_cast<CustomCondition*>(condition.get());
        return custom && custom->ShowLast();
    });
    const auto unmet = std::ranges::count_if(conditions, [](const auto& condition) { return !condition->condition(); });
    // True if the one condition still unmet is the first that asks to be shown last.
    const bool showsOnlyLast = last != conditions.end() && unmet == 1 && !(*last)->condition();

    // Slots are only ever added. After a level with three conditions, a level with one reuses the
    // first slot and the loop below hides the other two.
    while (_lockSlots.size() < conditions.size())
        _lockSlots.push_back(&CopyBelow(*_panel._lockSlot, _panel._parentLockSlots.Get()));
    for (std::size_t i = 0; i < _lockSlots.size(); ++i) {
        // Take A, B and a last condition C. While A is unmet, A and B are shown and C is hidden;
        // once only C is unmet, C stands alone. Without such a condition `last` is the end, which
        // no index matches, so all are shown. The size check comes first to keep the iterator in
        // range.
        const bool isShown = i < conditions.size() && (conditions.begin() + i == last) == showsOnlyLast;
        _lockSlots[i]->Owner().SetActive(isShown);
        if (!isShown) continue;
        _lockSlots[i]->ShowCondition(*conditions[i]);
        if (_panel._settings.disableCountPanelLockSlots) _lockSlots[i]->DisableCountPanel();
    }
}

// ---- Buttons

void UpgradePanel::Face::UpdateButtons() const
{
    // The button also works when items are lacking but the shop can offer them: `Sale::Buy` then
    // makes that offer and does not buy.
    const bool canBuy = !IsOfferPaid() && (_panel.HasItems() || _panel.OffersWhatHeLacks());
    if (_panel._buttonUpgrade) _panel._buttonUpgrade->SetButtonState(canBuy);
    const auto* const switches = ::Settings::GetSettings();
    const bool isForDevelopers = switches && switches->isDebug && !_panel.IsMaxLevel() && !IsCollapsed();
    SetActiveIfAny(_panel._buttonDebug, isForDevelopers);
    SetActiveIfAny(_panel._buttonSkipConditions, isForDevelopers && _panel._enableButtonSkipConditions);
}

void UpgradePanel::Face::UpdateButtonCaption() const
{
    const auto &names = _panel._settings.buttonLevelNames, &keys = _panel._settings.buttonLocalizationKeys;
    if (!_panel._buttonUpgrade || (names.empty() && keys.empty())) return;
    Text* const caption = _panel._buttonUpgrade->Owner().GetComponentInChildren<Text>(SceneObject::Search::All);
    if (!caption) return;
    if (auto* const own = caption->GetComponent<LocalizationComponent>()) own->SetEnabled(false);
    // Without names the present caption serves as the English text; without keys the English text
    // is shown untranslated.
    const std::string english = names.empty() ? caption->GetText() : AtLevel(names, _panel._currentLevel);
    caption->SetText(keys.empty() ? english : Localized(AtLevel(keys, _panel._currentLevel), english));
}

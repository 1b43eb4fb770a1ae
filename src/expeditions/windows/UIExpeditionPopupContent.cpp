/*
 * Turns the state of the expedition into what the popup displays. `_typeScreen` picks the variant
 * (before a trip, leaving early or done), `_data` supplies the place, goal and resources, and
 * `_energy` decides whether the trip can be paid. The methods read these shared fields without
 * checking them, so they must be set first. They mostly just write to widgets, but `UpdateGoal`
 * may also refresh the description held in `_data`, and `UpdateText` raises an event. The price
 * comes from `PriceOfTrip` everywhere, so that the label, the choice of buttons and the later
 * payment agree.
 */
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/controls/Slider.hpp"
#include "expeditions/levels/goals/ExpeditionGoal.hpp"
#include "expeditions/map/ExpeditionTutorialService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "expeditions/windows/UIExpeditionPopup.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "shop/videos/RewardVipButtonStateController.hpp"
#include "ui/widgets/UIResourceSlots.hpp"

// An empty English text gives an empty result without looking up the key, so a place without a
// name gets a blank title.
static std::string PopupWords(const std::string& key, const std::string& english)
{
    return english.empty() ? "" : LocalizationConfig::GetLocalizationFromKey(key, english);
}

/// Never more than he can have, or he would watch videos for energy in vain.
int UIExpeditionPopup::PriceOfTrip() const { return std::min(_data->EnergyRequired(), _energy->MaxEnergy()); }

// The screens for entering and leaving share one picture and title position; only `Complete` has
// its own.
void UIExpeditionPopup::UpdatePlace()
{
    const bool isComplete = _typeScreen == TypeScreen::Complete;
    const ExpeditionInfoData& info = _data->InfoData();
    _back->SetSprite(isComplete ? info.titlePopupCompleteIcon : info.titlePopupIcon);
    _completeContent->SetActive(isComplete);
    _label->SetAnchoredPosition(isComplete ? _titleCompletePos : _titleDefaultPos);
    _label->SetText(PopupWords(_data->ExpeditionLocalizationKey(), _data->ExpeditionName()));

    // Both sources count from zero, hence the added 1: a value of 0 gives the English words
    // "expedition 1".
    const long level = _data->DisableGrindLevels() ? _data->GetIndexLevelData(_data->EventName()) : _data->Level();
    _expeditionLevel->SetText(
        PopupWords("expedition_popup_expedition_level", "expedition " + std::to_string(level + 1)));
    // Shows the capped price: if a trip requires 30 but he can have at most 20, this reads 20,
    // which is also what `Land` takes.
    _requiredEnergyText->SetText(std::to_string(PriceOfTrip()));
    for (const Ref<Text>& text : _energyRVText) text->SetText(std::to_string(_energy->RestoreEnergyRV()));
}

void UIExpeditionPopup::UpdateGoal()
{
    // Compares the raw name from the data, not the translated one, so the language does not
    // matter. This place shows neither goal nor progress bar.
    const bool hasGoals = _data->ExpeditionName() != "LONERANCH";
    _goalGroup->SetActive(hasGoals && !_data->EventName().empty());
    _progressBar->SetActive(hasGoals);
    if (_data->UseDynamicDescription()) _data->UpdateGoalDescription();
    _icon->SetSprite(_data->GoalIcon());

    // No goal is looked up before a trip. `reward` is then null, as it is when a level has no
    // active goal, and the test below has to allow for that.
    const ExpeditionGoal* const goal = _typeScreen == TypeScreen::Enter ? nullptr : ExpeditionGoal::FindActive();
    const auto* const reward = goal ? goal->Reward() : nullptr;
    _goalComplete->SetActive(_typeScreen == TypeScreen::Complete);
    // The note is held back if the reward is found in chunks. Without a goal or a reward it is
    // shown on the screen `Leave`.
    _goalNotComplete->SetActive(_typeScreen == TypeScreen::Leave && !(reward && reward->IsFoundInChunks()));

    const std::string counts =
        std::to_string(_data->TreasuresCompleteCount()) + "/" + std::to_string(_data->TreasuresCount());
    std::string line;
    // The digit 0 marks the place for the counts: with 2 of 5 treasures, "Targets completed: 0"
    // becomes "Targets completed: 2/5". A translation must keep exactly one 0, since each one is
    // replaced and without one no counts appear.
    for (char letter : PopupWords("expedition_popup_targets_completed", "Targets completed: 0"))
        line += letter == '0' ? counts : std::string(1, letter);
    _questsCompleteText->SetText(line);
    const float progress = _data->GetNormalizedTargetProgress();
    _slider->SetValue(progress);
    // The cast cuts off the fraction, so 0.999 reads 99% and 100% appears only once the progress
    // has reached 1.
    _sliderText->SetText(std::to_string(int(progress * 100)) + "%");
}

void UIExpeditionPopup::UpdateText()
{
    _resourceText->SetText(_typeScreen == TypeScreen::Enter ? PopupWords("expedition_popup_can_find", "you can find:")
                                                            : PopupWords("expedition_popup_found", "RESOURCES FOUND:"));
    // Opens a colour tag that is closed where `_targetText` is set; the two must stay paired.
    const std::string target = _typeScreen == TypeScreen::Complete
                                   ? "<color=#5EDB1D>" + PopupWords("expedition_popup_target_complete", "done")
                                   : "<color=#F8E212>" + PopupWords(_data->GoalLocalizationKey(), _data->GoalName());
    _targetText->SetText(PopupWords("expedition_popup_target", "target:") + " " + target + "</color>");
    // Raised on every call with this screen, so calling this method merely to refresh the words
    // would announce the popup again.
    if (_typeScreen == TypeScreen::Leave) OnLeavePopupShow();
}

void UIExpeditionPopup::UpdateSlots()
{
    const bool isEnter = _typeScreen == TypeScreen::Enter;
    std::vector<UIResourceSlot::UIResourceSlotInfo> entries;
    for (const auto& [item] : _data->AvailableResources()) {
        const int count = _data->CollectedResources().GetElementsCount(item);
        // Before a trip everything that can be found is listed, even with a count of 0. In a level
        // only what he has really collected gets a slot, so the list may end up empty.
        if (isEnter || count > 0) entries.push_back({item->name, item->DefaultIcon(), count, {}, isEnter, item});
    }
    _resourceSlots->UpdateSlots(entries, isEnter ? _enterGridSettings : _exitGridSettings, /*needClear*/ true);
    _resourceText->Owner().SetActive(!entries.empty()); // who has found nothing sees a smaller card
    _resourceSlots->Owner().SetActive(!entries.empty());
}

// Also listens to changes of energy until `BeginTravel` removes it, so it must be able to run
// repeatedly and depend on nothing but the current state.
void UIExpeditionPopup::UpdateButtons()
{
    const ExpeditionTutorialPreset& preset = DiNodeExternal::Get<ExpeditionTutorialService>()->Preset();
    const bool isEnter = _typeScreen == TypeScreen::Enter, isLeave = _typeScreen == TypeScreen::Leave;
    // Needs both flags. In this case the close button is hidden too, which leaves the free trip as
    // the only button of the popup set here.
    const bool isFree = isEnter && preset.enable && preset.lockInput;
    const bool isForSale = isEnter && !isFree;
    // Because the price is capped, full energy is always enough: with a maximum of 20 and a trip
    // requiring 30, having 20 passes.
    const bool canPay = _energy->Energy() >= PriceOfTrip();

    _tutorial->SetActive(isEnter && preset.enable);
    _enterFreeButton->Owner().SetActive(isFree);
    _enterButton->Owner().SetActive(isForSale && canPay);
    _getEnergyButton->Owner().SetActive(isForSale && !canPay);
    _closeButton->Owner().SetActive(isForSale);
    _stayButton->Owner().SetActive(!isEnter);
    _leaveButton->Owner().SetActive(isLeave && _data->IsGoalComplete());
    _leaveEarlyButton->Owner().SetActive(isLeave && !_data->IsGoalComplete());
    _completeButton->Owner().SetActive(_typeScreen == TypeScreen::Complete);
}

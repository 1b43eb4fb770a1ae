/*
 * Sorts texts into those with and without a localization, and their keys into new and known ones.
 * Labels come in through `AddLabel` and quest texts through `AddQuest`; both meet in
 * `AddLocalizationKey`, which decides whether a key is known. The results pile up in the finder's
 * lists over several searches until they are cleared, and `Summary` and `Report` only read them.
 */
#include "authoring/LocalizationKeyFinder.hpp"
#include "config/localization/LocalizationComponent.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/platform/Log.hpp"
#include "quests/actions/GameActionOnValidation.hpp"
#include "quests/branches/ConditionsGenerationConfig.hpp"
#include "quests/panel/ShowQuestPanel.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include <algorithm>

void LocalizationKeyFinder::FindLocalizationComponents(const std::vector<const SceneObject*>& tops, int findSettings,
                                                       const std::vector<ConditionsGenerationConfig*>& branches)
{
    // Must come before the searches, or it would wipe out what they have just found.
    if (findSettings & clearOnFind) Clear();
    if (findSettings & findLabel)
        for (const SceneObject* top : tops) FindLabel(*top);
    if (findSettings & findQuests) {
        for (const SceneObject* top : tops) FindQuests(*top);
        for (const ConditionsGenerationConfig* branch : branches) FindQuests(*branch);
    }
    // Only the list of new keys is sorted. The known keys and both texts for copying keep the
    // order in which the keys were found.
    std::ranges::sort(_newKeys, {}, &LocalizationKey::key);
    Log::Info(Summary());
}

void LocalizationKeyFinder::FindLabel(const SceneObject& top)
{
    for (const Text* label : top.GetComponentsInChildren<Text>(SceneObject::Search::All)) AddLabel(*label);
}

void LocalizationKeyFinder::AddLabel(const Text& label)
{
    // Labels that are passed over here enter no list, so the totals don't count them either.
    if (IsNumbers(label.GetText()) || IsLeftOut(label.Owner())) return;
    const auto* const component = label.GetComponent<LocalizationComponent>();
    if (!component) return _notHasLocalization.push_back({&label, label.GetText(), ""});
    const LocalizationFindData data{&label, label.GetText(), component->Key(), component->DisableLocalization()};
    // A component with an empty key counts as lacking one, unless its localization is switched off
    // on purpose.
    if (data.key.empty() && !data.disableLocalization) return _notHasLocalization.push_back(data);
    AddLocalizationKey(data);
}

void LocalizationKeyFinder::FindQuests(const SceneObject& top)
{
    for (const auto* step : top.GetComponentsInChildren<GameActionOnValidation>(SceneObject::Search::All)) {
        if (IsLeftOut(step->Owner())) continue;
        for (const GameAction* action : step->GetActions()) AddQuest(action);
    }
}

void LocalizationKeyFinder::FindQuests(const ConditionsGenerationConfig& branch)
{
    for (const auto& step : branch.Elements())
        for (const auto& action : step.Config().GetActions()) AddQuest(action.get());
}

void LocalizationKeyFinder::AddQuest(const GameAction* action)
{
    const auto* const panel = dynamic_cast<const ShowQuestPanel*>(action);
    if (!panel) return;
    const std::string& key = panel->LocalizationKeyQuest();
    // Without a key of its own, the quest's text serves as the key. The label is null here, so
    // code that walks the labels of a key has to expect null.
    AddLocalizationKey({nullptr, panel->Text(), key.empty() ? panel->Text() : key});
}

void LocalizationKeyFinder::AddLocalizationKey(const LocalizationFindData& data)
{
    // Comes before the test below, so texts with localization switched off count as localized but
    // add no key.
    _hasLocalization.push_back(data);
    if (data.disableLocalization) return;
    // Searches the raw JSON text. The quotes and the colon make sure that a whole member name
    // matches: "play" is not found in "replay": or "play_2":, nor as a mere value. A space before
    // the colon would prevent a match.
    const bool isKnown =
        LocalizationConfig::Instance()->KeysTextAsset().find('"' + data.key + "\":") != std::string::npos;
    std::vector<LocalizationKey>& keys = isKnown ? _oldKeys : _newKeys;
    const auto listed = std::ranges::find(keys, data.key, &LocalizationKey::key);
    if (isKnown && listed != keys.end()) return;

    (isKnown ? _stringOldKeys : _stringNewKeys) += data.key + "\n";
    if (listed == keys.end())
        keys.push_back({data.key, data.text, {data.label}});
    else
        listed->label.push_back(data.label);
}

bool LocalizationKeyFinder::IsLeftOut(const SceneObject& object)
{
    const auto isMark = [](const auto& component) { return component->GetType().name == "LocalizationDisableChild"; };
    // A mark covers everything below it, so the search climbs from the object through its parents
    // to the top.
    return std::ranges::any_of(object.GetComponents(), isMark) ||
           (object.GetParent() && IsLeftOut(*object.GetParent()));
}

bool LocalizationKeyFinder::IsNumbers(std::string text)
{
    constexpr std::string_view endless = "∞";
    // The sign takes several bytes in UTF-8, while the search below goes byte by byte, so it has
    // to be erased whole first. "∞/5" becomes "/5" and passes; "5 / 10" doesn't, since the space
    // is not in the list. An empty text passes.
    for (std::size_t place; (place = text.find(endless)) != text.npos;) text.erase(place, endless.size());
    return text.find_first_not_of("0123456789!@#$%^&*()-=_+|/?:;[]{}'.><,") == text.npos;
}

// ---- What it tells

std::string LocalizationKeyFinder::Summary() const
{
    return "Локализированные компоненты: " + std::to_string(_hasLocalization.size()) +
           "\nНе локализированные компоненты: " + std::to_string(_notHasLocalization.size()) +
           "\nНовые ключи: " + std::to_string(_newKeys.size()) + "\nСтарые ключи: " + std::to_string(_oldKeys.size());
}

std::string LocalizationKeyFinder::Report() const
{
    std::string report = "New Keys: " + std::to_string(_newKeys.size()) + "\n";
    for (const LocalizationKey& entry : _newKeys) {
        report += "  " + entry.key + "\n";
        // Quest texts left a null here and give no line.
        for (const Text* label : entry.label)
            if (label) report += "    at " + label->Owner().GetPath() + "\n";
    }
    report += "Old Keys: " + std::to_string(_oldKeys.size()) + "\n";
    for (const LocalizationKey& entry : _oldKeys) report += "  " + entry.key + "\n";
    // With 3 localized texts and 2 others this prints 3/5.
    report += "Components: " + std::to_string(_hasLocalization.size()) + "/" +
              std::to_string(_hasLocalization.size() + _notHasLocalization.size()) + "\n";
    // Only `AddLabel` fills this list, so the label is never null here.
    for (const LocalizationFindData& data : _notHasLocalization)
        report += "  no key at " + data.label->Owner().GetPath() + ": " + data.text + "\n";
    report += "EN Localization\n";
    // A new key has no English text to look up yet, so the text found with it is shown; known keys
    // show their English pattern.
    for (const LocalizationKey& entry : _newKeys) report += "  " + entry.key + ": " + entry.text + "\n";
    for (const LocalizationKey& entry : _oldKeys)
        report += "  " + entry.key + ": " + LocalizationConfig::Instance()->GetEnPattern(entry.key) + "\n";
    return report;
}

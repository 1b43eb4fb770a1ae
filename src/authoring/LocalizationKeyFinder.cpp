#include "authoring/LocalizationKeyFinder.hpp"
#include "config/localization/LocalizationComponent.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/platform/Log.hpp"
#include "quests/branches/QuestFinder.hpp"
#include "quests/conditions/Condition.hpp"
#include "quests/panel/ShowQuestPanel.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include <algorithm>

void LocalizationKeyFinder::FindLocalizationComponents(const std::vector<const SceneObject*>& tops, int findSettings)
{
    if (findSettings & clearOnFind) Clear();
    if (findSettings & findLabel)
        for (const SceneObject* top : tops) FindLabel(*top);
    if (findSettings & findQuests)
        for (const SceneObject* top : tops) FindQuests(*top);
    std::ranges::sort(_newKeys, {}, &LocalizationKey::key);
    Log::Info(Summary());
}

void LocalizationKeyFinder::FindLabel(const SceneObject& top)
{
    for (const Text* label : top.GetComponentsInChildren<Text>(SceneObject::Search::All)) AddLabel(*label);
}

void LocalizationKeyFinder::AddLabel(const Text& label)
{
    if (IsNumbers(label.GetText()) || IsLeftOut(label.Owner())) return;
    const auto* const component = label.GetComponent<LocalizationComponent>();
    if (!component) return _notHasLocalization.push_back({&label, label.GetText(), ""});
    if (std::ranges::count(_notHasLocalization, component->Key(), &LocalizationFindData::key) > 0) return;
    const LocalizationFindData data{&label, label.GetText(), component->Key(), component->DisableLocalization()};
    if (data.key.empty() && !data.disableLocalization) return _notHasLocalization.push_back(data);
    AddLocalizationKey(data);
}

void LocalizationKeyFinder::FindQuests(const SceneObject& top)
{
    const auto* const finder = top.GetComponentInChildren<QuestFinder>(SceneObject::Search::All);
    if (!finder) {
        if (top.GetComponentInChildren<ValidatorsSequence>(SceneObject::Search::All))
            Log::Info("QuestFinder не найден", &top);
        return;
    }
    for (const QuestFinder::Preset& preset : finder->Find({}, {MakeOwned<ShowQuestPanel>()})) {
        if (preset.nameKey != TypeInfo::Of(typeid(ShowQuestPanel)).name) continue;
        for (const QuestFinder::PresetElement& step : preset.elements) {
            if (IsLeftOut(*step.go)) continue;
            const auto asPanel = [](const Ref<GameAction>& action) {
                return dynamic_cast<ShowQuestPanel*>(action.Get());
            };
            const ShowQuestPanel& panel = *asPanel(*std::ranges::find_if(step.gameActions, asPanel));
            const std::string& key = panel.LocalizationKeyQuest();
            AddLocalizationKey({nullptr, panel.Text(), key.empty() ? panel.Text() : key});
        }
    }
}

void LocalizationKeyFinder::AddLocalizationKey(const LocalizationFindData& data)
{
    _hasLocalization.push_back(data);
    if (data.disableLocalization) return;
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
    return std::ranges::any_of(object.GetComponents(), isMark) ||
           (object.GetParent() && IsLeftOut(*object.GetParent()));
}

bool LocalizationKeyFinder::IsNumbers(std::string text)
{
    constexpr std::string_view endless = "∞";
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
        for (const Text* label : entry.label)
            if (label) report += "    at " + label->Owner().GetPath() + "\n";
    }
    report += "Old Keys: " + std::to_string(_oldKeys.size()) + "\n";
    for (const LocalizationKey& entry : _oldKeys) report += "  " + entry.key + "\n";
    report += "Components: " + std::to_string(_hasLocalization.size()) + "/" +
              std::to_string(_hasLocalization.size() + _notHasLocalization.size()) + "\n";
    for (const LocalizationFindData& data : _notHasLocalization)
        report += "  no key at " + data.label->Owner().GetPath() + ": " + data.text + "\n";
    report += "EN Localization\n";
    for (const auto* keys : {&_newKeys, &_oldKeys})
        for (const LocalizationKey& entry : *keys) report += "  " + entry.key + ": " + entry.text + "\n";
    return report;
}

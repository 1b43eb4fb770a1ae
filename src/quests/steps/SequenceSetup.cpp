#include "engine/platform/Log.hpp"
#include "quests/steps/AutoCompleteOnStart.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include "quests/steps/SequenceConfig.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/scenes/AppVersion.hpp"
#include <algorithm>
#include <map>

/// Stands on the root of a quest line and arranges its steps as a `SequenceConfig` says, before the line wakes.
class SequenceSetup final : public Component {
public:
    DESCRIBED(SequenceSetup);
    static constexpr int order = -10;

protected:
    void OnWake() override
    {
        if (!_config->Enabled) return Log::Info("Конфиг для сетапа секвенции выключен");
        const auto steps = FindStepsByName();
        SceneObject& root = SceneObject::Create("Dynamic Sequence Root", &Owner());
        root.SetSiblingIndex(0);
        auto elements = _config->Sequence();
        if (elements.empty() || WarnOfDifferences(elements, steps))
            return Log::Info("Конфиг для сетапа секвенции пустой, или не совпадает по колличеству. Пропускаем сетап");

        const bool reorders = DecideToReorder();
        std::ranges::stable_sort(elements, {}, &SequenceConfig::SequenceElement::OrderID);
        for (const auto& element : elements) {
            SceneObject& step = *steps.at(element.Name);
            if (reorders) step.SetParent(&root);
            if (element.Disable) step.AddComponent<AutoCompleteOnStart>();
        }
    }

private:
    std::map<std::string, SceneObject*> FindStepsByName() const
    {
        std::map<std::string, SceneObject*> steps;
        for (const auto& step : ConditionValidator::FindAllBelow(Owner()))
            if (!steps.emplace(step->Owner().name, &step->Owner()).second)
                throw std::runtime_error("Two quest steps are named " + step->Owner().name);
        return steps;
    }

    /// Warns of steps that the asset lacks, or that are gone. Returns whether there are any: one is enough to leave all
    /// steps as they are authored.
    bool WarnOfDifferences(const std::vector<SequenceConfig::SequenceElement>& elements,
                           std::map<std::string, SceneObject*> steps) const
    {
        bool isAnyGone = false;
        for (const auto& element : elements) {
            if (steps.erase(element.Name) > 0) continue;
            Log::Warning("There is no quest step " + element.Name, _config.Get());
            isAnyGone = true;
        }
        for (const auto& [name, step] : steps) Log::Warning(_config->name + " lacks the quest step " + name, step);
        return isAnyGone || !steps.empty();
    }

    /// Reorders only for players who began with the table: the saves of the others were made in the authored order.
    static bool DecideToReorder()
    {
        constexpr const char* key = "sequence_setup_enable_reorder";
        if (!AppVersion::first_version()) return SaveServicePrefs::GetInt(key) == 1;
        SaveServicePrefs::SetInt(key, 1);
        Log::Info("Первая версия, запускаем реордер квестов");
        return true;
    }

    Ref<SequenceConfig> _config;
};
DESCRIBE(SequenceSetup) { FIELDS(_config); }

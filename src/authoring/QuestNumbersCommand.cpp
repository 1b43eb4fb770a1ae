/*
 * Renumbers the main quests of every scene and writes the number configs to a content file. For
 * each scene it notes the numbers that the designer set, lets the scene's
 * `MainQuestsLevelEvents_FixedType` components set the IDs, and compares the two. The file is
 * written only if no scene disagrees; otherwise the command fails with a list of the places to
 * change.
 */
#include "authoring/Commands.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/Json.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Folders.hpp"
#include "quests/branches/IsBranchComplete.hpp"
#include "quests/branches/QuestBranchController.hpp"
#include "quests/reports/MainQuestsLevelEvents_FixedType.hpp"
#include "quests/reports/QuestsAnalyticsNumberConfig.hpp"
#include "quests/steps/ConditionValidator.hpp"
#include <ostream>

template <class T> static std::vector<T*> FindAllIn(const PreparedScene& scene)
{
    // The pointers belong to the scene and are good only while the caller holds it.
    std::vector<T*> found;
    for (const auto& top : scene.Objects())
        for (T* component : top->GetComponentsInChildren<T>(SceneObject::Search::All)) found.push_back(component);
    return found;
}

/// Returns what a designer has to change in the scene, a line for each place: the command changes no scenes.
static std::string NumberQuestsOf(const std::string& sceneName)
{
    const std::shared_ptr<PreparedScene> scene = Scenes::Prepare(sceneName);
    std::string faults;
    struct Authored {
        const ConditionValidator* step;
        const QuestBranchController* branch;
        int number;
    };
    // The numbers are copied before `SetIDs` runs below, since afterwards the branches may hold
    // other ones and the comparison would have nothing to go by.
    std::vector<Authored> authored;
    for (auto* step : FindAllIn<ConditionValidator>(*scene))
        for (Condition* condition : step->conditionArray().GetConditions())
            if (auto* const gate = dynamic_cast<IsBranchComplete*>(condition))
                authored.push_back({step, &gate->BranchController(), gate->BranchController().MainQuestBranchID()});
    for (auto* line : FindAllIn<MainQuestsLevelEvents_FixedType>(*scene)) {
        // Compared with the count after `SetIDs`, so only steps that this call newly skips are
        // reported.
        const std::size_t skipped = line->CountSkipped();
        line->SetIDs(sceneName);
        if (line->CountSkipped() != skipped)
            faults +=
                "\n" + sceneName + ": " + line->DebugName() + ": _validatorSkip lacks a step that waits for a branch";
    }
    // If a branch was set to 3 and now has 4, the line says that it must be 4. A branch that two
    // steps wait for is named twice, once at each step.
    for (const auto& [step, branch, number] : authored)
        if (branch->MainQuestBranchID() != number)
            faults += "\n" + sceneName + ": " + step->Owner().GetPath() + ": _mainQuestBranchID must be " +
                      std::to_string(branch->MainQuestBranchID());
    return faults;
}

static Json WriteQuestNumbers(const QuestsAnalyticsNumberConfig& config)
{
    Json scenes = Json::Object();
    for (const int scene : config.Scenes().Keys()) {
        // `Set` returns the value it has stored, so the chain leads down to the inner list: {"1":
        // {"Tags": ["a", "b"]}}. The scene's number becomes a text because JSON allows only texts
        // as names.
        Json& tags = scenes.Set(std::to_string(scene), Json::Object()).Set("Tags", Json::List());
        for (const std::string& tag : config.Scenes().Find(scene)->Tags) tags.Items().emplace_back(tag);
    }
    Json asset = Json::Object();
    asset.Set("name", config.name);
    asset.Set(config.GetType().name, Json::Object()).Set("_scenesQuestData", std::move(scenes));
    return asset;
}

void Commands::NumberQuests(std::ostream& out)
{
    constexpr std::string_view file = "assets/quest_numbers.json";
    std::string faults;
    // Goes through all scenes before it gives up, so the designer sees the faults of all of them
    // at once.
    for (int number = 0; number < Scenes::Count(); ++number) faults += NumberQuestsOf(Scenes::GetName(number));
    if (!faults.empty()) throw std::runtime_error("Nothing is written, since scenes number otherwise:" + faults);

    Json assets = Json::List();
    for (const auto* config : Assets::FindAll<QuestsAnalyticsNumberConfig>())
        assets.Items().push_back(WriteQuestNumbers(*config));
    Files::Write(Folders::Content() / file, assets.WriteIndented() + "\n");
    out << "Written: content/" << file << '\n';
}

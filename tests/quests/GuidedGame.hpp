#pragma once
#include "engine/data/Assets.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/Templates.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "support/Game.hpp"
#include "ui/UIManager.hpp"
#include <gtest/gtest.h>

/// The real game without its quest line and with a quest panel that has shown nothing yet. A test brings its own steps.
class GuidedGame : public testing::Test {
protected:
    struct Step {
        std::string conditions, actions; ///< as a scene lists them; "@goal" is a point away from the player
        std::string runner{};            ///< members of the `GameActionOnValidation`, each with a comma behind it
    };
    Game game;

    GuidedGame() { ForgetQuests(); }
    void ForgetQuests()
    {
        if (auto* line = Scenes::FindComponent<ValidatorsSequence>()) line->Owner().DestroyNow();
        SceneObject* const place = Panel().Owner().GetParent();
        Panel().Owner().DestroyNow();
        SceneObject& panel = Templates::Require("Quest Panel").Copy(place);
        UIManager::GetInstance()->AddElement(panel.Require<UIQuestInfo>());
    }

    /// `saver`: the members of the line's `QuestInfoSaver`; the steps are "@0", "@1" and so on.
    void Begin(const std::vector<Step>& steps, const std::string& saver = "")
    {
        std::string children;
        for (std::size_t i = 0; i < steps.size(); ++i) {
            children += R"(, { "id": ")" + std::to_string(i) + R"(", "name": "Step", "active": false, "components": [)";
            children += R"({ "GameActionOnValidation": { )" + steps[i].runner + R"("_events": [)" + steps[i].actions;
            children += "] } },";
            children += R"({ "ConditionValidator": { "_conditionArray": { "Conditions": [)" + steps[i].conditions;
            children += "] } } } ] }";
        }
        std::string line = R"({ "id": "line", "name": "Line", "active": false, "components": [
            { "DiNodeExternal": { "_references": [ { "dependency": "@line:ConditionTutorial" } ] } },
            { "ValidatorsSequence": {} }, { "ConditionTutorial": {} },)";
        line += R"({ "QuestInfoSaver": {)" + saver + "} } ],";
        line += R"("children": [ { "id": "goal", "name": "Goal", "position": [7, 0, -20] })" + children + "] }";
        _line = Make(line).GetComponent<ValidatorsSequence>();
        // Within a frame, as a line starts its steps.
        Tween::Call(*_line, 0, [this] { _line->Owner().SetActive(true); });
        game.RunFrame();
    }
    static SceneObject& Make(std::string_view text)
    {
        const Json json = Json::Parse(text);
        ContentReader reader;
        const std::unique_ptr<SceneObject> original = reader.ReadObject(json);
        reader.ReadComponents();
        return original->Copy();
    }

    static UIQuestInfo& Panel() { return *UIManager::GetModule<UIQuestInfo>(); }
    ConditionValidator& StepAt(int index) const { return *_line->validators().at(index); }
    SceneObject& Goal() const { return _line->Owner().RequireChild("Goal"); }

private:
    Ref<ValidatorsSequence> _line;
};

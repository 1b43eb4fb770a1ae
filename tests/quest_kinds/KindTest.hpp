#pragma once
#include "items/inventory/CharacterInventory.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/GuidedGame.hpp"
#include "quests/conditions/IConditionProgressCount.hpp"
#include "quests/conditions/IConditionTutorial.hpp"
#include "quests/hints/CameraStaticService.hpp"
#include "support/Item.hpp"

/// One step with one condition in the real game, and the things that it watches, far from the player.
class KindTest : public GuidedGame {
protected:
    /// The things wake; the step sleeps until `Start`. They replace those of an earlier call.
    void Stage(const std::string& things, const std::string& condition, const std::string& actions = "")
    {
        if (_stage) _stage->DestroyNow();
        CameraStaticService::StopTutorCamera();
        _stage = &Make(R"({ "name": "Stage", "position": [0, 0, 100], "children": [
            { "id": "things", "name": "Things", "children": [)" +
                       things + R"(] },
            { "name": "Step", "active": false, "components": [
                { "ConditionValidator": { "_conditionArray": { "Conditions": [)" +
                       condition + R"(] } } },
                { "GameActionOnValidation": { "_events": [)" +
                       actions + "] } } ] } ] }");
        game.RunFrame();
    }
    void Start(const std::string& saved = "")
    {
        Kind().SetSaveData(saved);
        Step().Owner().SetActive(true);
    }

    ConditionValidator& Step() const { return _stage->RequireChild("Step").Require<ConditionValidator>(); }
    template <class T = Condition> T& Kind() const { return *Step().conditionArray().GetConditions<T>().at(0); }
    SceneObject& Thing(const std::string& name) const { return _stage->RequireChild("Things/" + name); }
    template <class T> T& Thing(const std::string& name) const { return Thing(name).Require<T>(); }

    /// "1/4"
    std::string Count() const
    {
        const auto& count = Kind<IConditionProgressCount>();
        return std::to_string(count.currentCount()) + "/" + std::to_string(count.maxCount());
    }
    /// The name of the thing at which the hint puts its marker; "" when it shows none. Waits until the camera is back.
    std::string Hint()
    {
        Kind<IConditionTutorial>().ShowTutorial();
        const SceneObject& marker = *Engine::Get().ActiveScene().GetChildren().back();
        std::string shown;
        for (const auto& thing : _stage->RequireChild("Things").GetChildren())
            if (CameraStaticService::IsRunning() && Distance(thing->GetPosition(), marker.GetPosition()) < 0.5f)
                shown = thing->name;
        game.Run(3.5);
        return shown;
    }

    static CharacterInventory& Inventory() { return *PlayerRoot::FindPart<CharacterInventory>(); }
    static CharacterInventoryCollection& Bag() { return Inventory().Collection(); }

private:
    Ref<SceneObject> _stage;
};

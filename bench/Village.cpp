#include "Benchmark.hpp"
#include "engine/navigation/NavigationAgent.hpp"
#include "engine/navigation/NavigationSurface.hpp"
#include "support/Game.hpp"

/// The processor time of each frame of the real game, without drawing, while 60 villagers live on the Square. `check`:
/// how many have walked.
WORKLOAD(MeasureVillage, "village")
{
    constexpr int villagers = 60, inARow = 10, frames = 3000;
    Game game;
    std::vector<Ref<NavigationAgent>> standing;
    for (int i = 0; i < villagers; ++i) {
        const std::string name = "Villager " + std::to_string(i);
        const std::string place = std::to_string(i % inARow - 15) + ", 0, " + std::to_string(i / inARow - 4);
        const SceneObject& villager = game.Add(R"({ "name": ")" + name + R"(", "saveKey": ")" + name +
                                               R"(", "template": "Villager", "position": [)" + place +
                                               R"(], "components": [ { "TemplateSaveKeysContainer": {} } ],
                                               "set": { "DataContainer": { "_saveData": false }, "VillagerState": { "_actionType": "Routine" } } })");
        standing.emplace_back(villager.GetComponent<NavigationAgent>());
    }
    Scenes::Require<NavigationSurface>().Build(); // as the step that brings the first villager does
    std::vector<double> samples;
    for (int frame = 0; frame < frames; ++frame) {
        const double start = WorkTime();
        game.RunFrame();
        samples.push_back(WorkTime() - start);
        std::erase_if(standing, [](const auto& agent) { return agent->GetVelocity().Length() > 1; });
    }
    Report("village", samples, villagers - int(standing.size()));
}

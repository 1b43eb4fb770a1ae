/*
 * Times frames while the player is moved over a patch of sand in parallel lanes, after 600 frames
 * at rest to compare with. Callbacks set flags when the sand changes or the data is saved, and the
 * loop clears them as it sorts each frame's time into lists. The patch is also saved directly
 * after each lane, which is timed apart from the frames. The workload at the end then runs
 * "burning" as well.
 */
#include "Benchmark.hpp"
#include "engine/data/Assets.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "player/PlayerRoot.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Game.hpp"

/// He mows through the largest patch that there can be, on a field beside the valley. Each lane leaves a ridge, so the
/// walls grow as long as they can.
static void MeasureDigging()
{
    constexpr float pace = 2, lane = 2.6f, size = 32; // metres a second; metres
    constexpr Vector3 corner{60, 0, -16};
    Game game;
    game.Add(
        R"({ "layer": "Ground", "position": [80, -0.5, 0], "components": [ { "BoxCollider": { "_size": [60, 1, 60] } } ] })");
    SceneObject& sand = game.Add(R"({ "template": "Sand Patch", "saveKey": "desert", "position": [60, 0, -16],
        "components": [ { "TemplateSaveKeysContainer": {} } ], "set": {
        "SandPlane": { "sizeX": 32, "sizeZ": 32, "startHeightMap": { "outline": [[0.2, 0.2], [31.8, 0.2], [31.8, 31.8], [0.2, 31.8]] } },
        "SandPlaneGameplay": { "UseVgEnergy": false, "ResourceCount": 100 } } })");
    auto& patch = sand.Require<SandPlaneGameplay>();
    PlayerRoot::FindPart<CharacterInventory>()->Collection().Add(
        MakeOwned<EquipmentItemSlot>(&Assets::Require<EquipmentItem>("Hoover")));
    SceneObject& player = *PlayerRoot::Find();
    // Five metres beside the patch, so that he touches no sand during the frames at rest.
    player.SetPosition(corner - Vector3::right * 5);
    game.Run(2);

    std::vector<double> resting, digging, readBacks, saving, saves;
    bool hasChanged = false, hasSaved = false;
    User::GetData().onDataSaved.Add(&patch, [&] { hasSaved = true; });
    patch.OnCleaning.Add(&patch, [&] { hasChanged = true; });
    const auto timeFrame = [&] {
        const double began = WorkTime();
        game.engine->RunFrame(benchmarkFrame);
        return WorkTime() - began;
    };
    for (int frame = 0; frame < 600; ++frame) resting.push_back(timeFrame());
    // Twelve lanes, from z = 2 to 30.6. They lie 2.6 m apart, all run in the same direction.
    for (float z = 2; z < size - 1; z += lane) {
        player.SetRotation(Quaternion::Look(Vector3::right));
        // From 2 m before the patch to its far edge, 34 m in steps of 2 / 60 m: about 1,020 frames
        // a lane.
        for (float x = -2; x < size; x += pace * benchmarkFrame) {
            player.SetPosition(corner + Vector3{x, 0, z});
            const double took = timeFrame();
            (std::exchange(hasSaved, false) ? saving : digging).push_back(took);
            // Not a list apart: a frame that changed the sand is in `digging` or `saving` as well.
            if (std::exchange(hasChanged, false)) readBacks.push_back(took);
        }
        const double began = WorkTime();
        patch.Save();
        saves.push_back(WorkTime() - began);
    }
    // Rounded to whole percent, so 0.987 gives 99 and tiny differences don't alter the check.
    const double percent = std::round(patch.CleaningProgressWithoutThreshold() * 100);
    Report("clearing: frame beside sand at rest", resting, 0);
    Report("clearing: frame while digging", digging, percent);
    Report("clearing: frame that moves the walls", readBacks, percent);
    Report("clearing: frame that saves, as the gun is put away", saving, percent);
    Report("clearing: record of a changed patch", saves, percent);
}

WORKLOAD(MeasureClearing, "clearing")
{
    MeasureDigging();
    // Found by name in the list that WORKLOAD fills before main; at() throws if there is none of
    // that name.
    Workloads().at("burning")();
}

/*
 * Times single frames while the player burns down one vine group after another, walking towards
 * the nearest point that the current group still lists. Callbacks keep `burnt` and `hasSaved` up
 * to date, and the loop reads both right after RunFrame to choose the list for that frame's time.
 * So each time lands in one list alone: saving, a vine's death or plain burning.
 */
#include "Benchmark.hpp"
#include "engine/data/Assets.hpp"
#include "engine/time/Jobs.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "player/PlayerRoot.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Game.hpp"

/// He wades through 1,000 vines, in 40 groups that grow side by side on a field beside the valley, until all are burnt.
WORKLOAD(MeasureBurning, "burning")
{
    constexpr float pace = 2; // metres a second
    Game game;
    game.Add(
        R"({ "layer": "Ground", "position": [80, -0.5, 0], "components": [ { "BoxCollider": { "_size": [60, 1, 60] } } ] })");
    PlayerRoot::Find()->SetPosition({58, 0, -14});
    std::vector<Ref<VineGroup>> groups;
    for (int i = 0; i < 40; ++i) {
        SceneObject& patch = game.Add(R"({ "template": "Vine Patch", "saveKey": "vines_)" + std::to_string(i) + R"(",
            "components": [ { "TemplateSaveKeysContainer": {} } ], "set": {
            "Group:MeshCollider": { "_model": "Square Ground With Rim" },
            "Group:VineEditor": { "_meshFilter": "Square Ground", "_totalHealh": 250 } } })");
        // Eight to a row, 5 m apart: group 0 stands at x 62, z -10, and group 39 at x 97, z 10.
        // The division is one of integers, so z changes only with every eighth group.
        patch.SetPosition({float(i % 8 * 5 + 62), 0, float(i / 8 * 5 - 10)});
        groups.push_back(patch.GetComponentInChildren<VineGroup>());
    }
    PlayerRoot::FindPart<CharacterInventory>()->Collection().Add(
        MakeOwned<EquipmentItemSlot>(&Assets::Require<EquipmentItem>("Flamethrower")));
    game.Run(1);
    Scenes::Require<FlamethrowerFuel>().SetInfinity(true);

    int burnt = 0;
    for (const Ref<VineGroup>& group : groups)
        group->onTakeDamage.Add(&*group, [&](Vector3, float health) { burnt += health == 0; });
    SceneObject& player = *PlayerRoot::Find();
    std::vector<double> frames, deaths, saving;
    bool hasSaved = false;
    User::GetData().onDataSaved.Add(&player, [&] { hasSaved = true; });
    // The limit counts plain frames only, about 28 minutes of play at 60 a second. Once it is
    // reached, the groups that are left are skipped as well.
    for (const Ref<VineGroup>& group : groups)
        while (group && !group->IsClear() && frames.size() < 100'000) {
            const Vector3 place = player.GetPosition();
            const Vector3 vine =
                std::ranges::min(group->GetHasPoints(), {}, [&](Vector3 point) { return Distance(point, place); });
            player.LookAt({vine.x, place.y, vine.z});
            // A step is 2 / 60 m, about 3 cm. Within a metre of the vine he stays where he is.
            if (Distance(vine, place) > 1) player.SetPosition(MoveTowards(place, vine, pace * benchmarkFrame));
            Jobs::WaitForAll(); // as in the time between two frames
            const int burntBefore = burnt;
            const double began = WorkTime();
            game.engine->RunFrame(benchmarkFrame);
            const double took = WorkTime() - began;
            // Saving goes before dying: a frame with both counts as saving. The exchange also
            // clears the flag for the next frame.
            if (std::exchange(hasSaved, false))
                saving.push_back(took);
            else
                (burnt > burntBefore ? deaths : frames).push_back(took);
        }
    Report("clearing: frame while burning", frames, burnt);
    Report("clearing: frame in which a vine dies", deaths, burnt);
    Report("clearing: frame that saves, as a group is cleared", saving, burnt);
}

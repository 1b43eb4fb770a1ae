/*
 * Takes him from one scene to another, by a spot that leads out or from the map. Both ways end in
 * the same loop, which taps the known buttons until the active scene has another name and then
 * waits until he can be steered again.
 */
#include "engine/canvas/controls/Button.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "spots/SmartActionObject.hpp"
#include "support/newcomer/Looking.hpp"
#include "ui/loading/AsyncLoadScene.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/village/BikeQueue.hpp"
#include <algorithm>

void Newcomer::Ride(const SmartActionObject& spot)
{
    const std::string scene = Scenes::GetActive();
    const auto isOnHisWay = [](const VillagerState* villager) {
        return villager->Action() == VillagerState::ActionType::FollowPlayer &&
               !villager->Owner().GetComponentInParent<BikeQueue>();
    };
    WalkTo(spot.Owner().GetPosition(), 3);
    // Villagers who follow him count as arrived once they stand under a BikeQueue. After 30
    // seconds he leaves without the rest.
    _game.RunUntil([&] { return std::ranges::none_of(Scenes::FindComponents<VillagerState>(), isOnHisWay); }, 30);
    WalkTo(spot.Owner().GetPosition(), 0.5f);
    TapUntilSceneEnds(scene, {"expedition_finish", "expedition_leave"});
}

void Newcomer::TravelOn()
{
    constexpr double flight = 3; // seconds
    _game.Run(1);
    if (const Button* hint = Shown<Button>("Hint")) {
        Tap(*hint);
        _game.Run(flight);
    }
    TapUntilSceneEnds(AsyncLoadScene::MapScene,
                      {"expedition_go_free", "expedition_go", "expedition_explore", "expedition_return"});
}

void Newcomer::TapUntilSceneEnds(const std::string& scene, std::initializer_list<const char*> buttons)
{
    constexpr int mostLooks = 20;
    // The condition itself runs the game for up to 1.5 seconds, so he gives up after 21 waits,
    // about 31 seconds plus the taps.
    for (int look = 0; !_game.RunUntil([&] { return Scenes::GetActive() != scene; }, 1.5); ++look) {
        if (look == mostLooks) GiveUp("he does not get out of " + scene);
        if (Shown<Button>("Rate") || Shown<Button>("OK")) CloseWindows();
        // The order of the keys is their rank, as one look taps just the first that is shown.
        for (const char* key : buttons) {
            const Button* const button = Shown<Button>(Translated(key));
            if (!button) continue;
            Tap(*button);
            break;
        }
    }
    _game.Run(1);
    _game.RunUntil([] { return User::GetInput().IsOn(); }, 15); // he arrives
}

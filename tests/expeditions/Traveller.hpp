/*
 * Gives expedition tests short names for the places, the energy and the loader, and the steps for
 * getting somewhere. Visit opens a level and hands over to Arrive, which returns once the player
 * can be steered. Reaches only waits for a scene and reports whether it came, so the caller has to
 * check the result.
 */
#pragma once
#include "expeditions/progress/ExpeditionData.hpp"
#include "expeditions/progress/ExpeditionEnergy.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "play/Chapter.hpp"
#include "resources/pickups/ExpeditionTreasureType.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "save/user/User.hpp"
#include "save/user/UserInput.hpp"
#include "support/ExpeditionLevels.hpp"
#include "ui/loading/AsyncLoadScene.hpp"

/// The real game, with a player who goes on trips.
class Traveller : public Chapter {
protected:
    static ExpeditionData& Ranch() { return ExpeditionTo("Loneranch"); }
    static ExpeditionData& Town() { return ExpeditionTo("Harrowton"); }
    static ExpeditionEnergy& Energy() { return Assets::Require<ExpeditionEnergy>("Expedition Energy"); }
    static bool IsFound(const char* treasure) { return Assets::Require<ExpeditionTreasureType>(treasure).IsComplete(); }
    static AsyncLoadScene& Loader() { return *DiNodeExternal::Get<AsyncLoadScene>(); }

    /// And waits until he has got off the bike.
    void Arrive()
    {
        // The wait below ends at once if input is already on, so a second of play goes first.
        game.Run(1);
        ASSERT_TRUE(game.RunUntil([] { return User::GetInput().IsOn(); }, 15));
        game.Run(1.5);
    }
    void Visit(const std::string& place, const std::string& level)
    {
        OpenLevel(game, place, level);
        Arrive();
    }
    bool Reaches(std::string_view scene, double seconds = 15)
    {
        return game.RunUntil([&] { return Scenes::GetActive() == scene; }, seconds);
    }
};

/*
 * Puts an expedition into a chosen state and loads its scene directly.
 */
#include "support/ExpeditionLevels.hpp"
#include "engine/data/Assets.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "save/scenes/SceneLoadUtility.hpp"
#include "support/Game.hpp"

ExpeditionData& ExpeditionTo(const std::string& place)
{
    return Assets::Require<ExpeditionData>(place + " Expedition");
}

void OpenLevel(Game& game, const std::string& place, const std::string& level)
{
    ExpeditionData& expedition = ExpeditionTo(place);
    // A first character that is a digit means a counter, so "1" sets level 1, while an event's key
    // starts from level 0.
    const bool isEvent = !std::isdigit(level.at(0));
    // Otherwise an event from an earlier call could remain.
    expedition.ResetEvent();
    expedition.SetLevel(isEvent ? 0 : std::stoi(level));
    if (isEvent) expedition.EnableEvent(level);
    SceneLoadUtility::LoadScene(expedition.ExpeditionScene());
    game.RunFrame();
    game.RunFrame();
}

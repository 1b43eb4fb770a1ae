#pragma once
#include <string>

class ExpeditionData;
class Game;

/// "Loneranch" or "Harrowton".
ExpeditionData& ExpeditionTo(const std::string& place);

/// Opens a new level of a place without a trip: "0", "1" ... for its counter, or the key of an event. The scene has had
/// its first frame when it returns.
void OpenLevel(Game& game, const std::string& place, const std::string& level);

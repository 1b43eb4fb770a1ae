#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/actions/GameAction.hpp"

/// Sets the switches that the vacuum gun keeps for quests.
class Player_LockSandToolWear final : public GameAction {
public:
    DESCRIBED(Player_LockSandToolWear);

    void FireAction() override
    {
        auto* const gun = PlayerRoot::FindPart<Player_DiggingSand>();
        if (!gun) return;
        gun->LockWear = _state;
        if (_lockAnimation) gun->LockAnimation = _state;
    }

private:
    bool _lockAnimation = false; ///< sets `LockAnimation`, too
    bool _state = false;         ///< what the switches are set to
};
DESCRIBE(Player_LockSandToolWear) { FIELDS(_lockAnimation, _state); }

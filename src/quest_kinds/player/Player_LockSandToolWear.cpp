#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/actions/GameAction.hpp"

/// Sets `LockWear` of the vacuum gun. It has no effect, as nothing reads that yet.
class Player_LockSandToolWear final : public GameAction {
public:
    DESCRIBED(Player_LockSandToolWear);

    void FireAction() override
    {
        const Ref gun = PlayerRoot::FindPart<Player_DiggingSand>();
        if (!gun) return;
        gun->LockWear = _state;
        if (_lockAnimation) gun->LockAnimation = _state;
    }

private:
    bool _lockAnimation = false; ///< sets `LockAnimation`, too
    bool _state = false;         ///< the value that is set
};
DESCRIBE(Player_LockSandToolWear) { FIELDS(_lockAnimation, _state); }

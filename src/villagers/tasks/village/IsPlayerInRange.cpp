/*
 * Compares the distance between the player's object and the agent with a set radius; the player is
 * looked up in `OnInit`, not at each check.
 */
#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"

/// Asks whether the player is near him.
class IsPlayerInRange final : public ConditionTask<> {
public:
    DESCRIBED(IsPlayerInRange);

protected:
    std::string OnInit() override
    {
        _player = DiNodeExternal::TryGet<PlayerRoot>();
        return _player ? "" : "Player is null";
    }
    bool OnCheck() override
    {
        // The edge counts as near: with a radius of 5, a distance of exactly 5 passes.
        return Distance(_player->Owner().GetPosition(), Agent().GetPosition()) <= CheckRadius.Get();
    }

private:
    Required<float> CheckRadius; ///< metres

    Ref<PlayerRoot> _player;
};
DESCRIBE(IsPlayerInRange) { FIELDS(CheckRadius); }

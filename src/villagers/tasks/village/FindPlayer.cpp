/*
 * Looks the player up during initialisation; a run does not search again, but succeeds or fails by
 * whether that reference is set.
 */
#include "engine/behaviour/Task.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "player/PlayerRoot.hpp"

/// Finds the player.
class FindPlayer final : public ActionTask<> {
public:
    DESCRIBED(FindPlayer);

protected:
    std::string OnInit() override
    {
        Player.Set(DiNodeExternal::TryGet<PlayerRoot>());
        return Player ? "" : "Player is null";
    }
    void OnExecute() override { EndAction(bool(Player)); }

private:
    Required<Ref<PlayerRoot>> Player;
};
DESCRIBE(FindPlayer) { FIELDS(Player); }

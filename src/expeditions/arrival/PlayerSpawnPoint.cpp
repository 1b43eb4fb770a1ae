/*
 * Hands a zone point to the `Player_SpawnManager` on waking, and does nothing if no manager is
 * found.
 */
#include "expeditions/arrival/Player_SpawnManager.hpp"
#include "kernel/services/DiNodeExternal.hpp"

/// Offers the `Player_SpawnManager` places at which the player may start.
class PlayerSpawnPoint final : public Component {
public:
    DESCRIBED(PlayerSpawnPoint);
    static constexpr int order = -1;

protected:
    void OnWake() override
    {
        // The manager stores a copy, so later changes to `_zonePoint` do not reach it.
        if (const Ref spawnManager = DiNodeExternal::Get<Player_SpawnManager>()) spawnManager->AddPoint(_zonePoint);
    }

private:
    Player_SpawnManager::ZonePoint _zonePoint;
};
DESCRIBE(PlayerSpawnPoint) { FIELDS(_zonePoint); }

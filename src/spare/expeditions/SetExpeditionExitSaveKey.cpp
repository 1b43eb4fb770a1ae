#include "expeditions/arrival/Player_SpawnManager.hpp"
#include "save/SaveServicePrefs.hpp"

/// Stands in a place away from home, and says by which exit the player will come back.
class SetExpeditionExitSaveKey final : public Component {
public:
    DESCRIBED(SetExpeditionExitSaveKey);

protected:
    void OnFirstFrame() override { SaveServicePrefs::SetInt(Player_SpawnManager::ExitSaveKey, _exitKey); }

private:
    int _exitKey = 0; ///< see `Player_SpawnManager::ExitSaveKey`
};
DESCRIBE(SetExpeditionExitSaveKey) { FIELDS(_exitKey); }

#include "expeditions/levels/ExpeditionSceneService.hpp"
#include "expeditions/progress/ExpeditionData.hpp"
#include "save/SaveService.hpp"

/// Empties the scene's part of the save when a new level begins. It stands beside the `ExpeditionSceneService`, but
/// wakes right after the save service, before anybody has read a record of the level before.
class ExpeditionLevelWipe final : public Component {
public:
    DESCRIBED(ExpeditionLevelWipe);
    static constexpr int order = SaveService::order + 1;

protected:
    void OnWake() override
    {
        SaveService& saves = *SaveService::GetInstance();
        saves.KeepOwnPart();
        ExpeditionData& data = Require<ExpeditionSceneService>().Data();
        if (!data.EraseSceneProgress()) return;
        saves.ResetGameSave();
        data.ResetEraseFlag();
        data.Save(); // whatever is written from now on holds the wipe and the cleared flag together
    }
};
DESCRIBE(ExpeditionLevelWipe) {}

#include "quests/actions/GameAction.hpp"
#include "villagers/village/VillageMarkers.hpp"

/// Makes places in the village for more villagers, such as tents. They are gone after the next start, unless the step
/// is still open or has `_validateOnLoadIfDone`.
class AddVillagePlace final : public GameAction {
public:
    DESCRIBED(AddVillagePlace);

    void OnStartAction(SceneObject&) override
    {
        if (_addOnStart && _place) _place->SetEnabled(true);
    }
    void FireAction() override
    {
        if (!_addOnStart && _place) _place->SetEnabled(true);
    }

private:
    Ref<VillagePlace> _place;
    bool _addOnStart = false; ///< acts when the step begins; false: when it is passed
};
DESCRIBE(AddVillagePlace) { FIELDS(_place, _addOnStart); }

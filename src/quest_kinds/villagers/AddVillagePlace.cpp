#include "quests/actions/GameAction.hpp"
#include "villagers/village/VillageMarkers.hpp"

/// Enables further places of the village.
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
    bool _addOnStart = false; ///< when the step begins; false: when it is passed
};
DESCRIBE(AddVillagePlace) { FIELDS(_place, _addOnStart); }

/*
 * Offers a search hint for the sickbay's payment and points it at a suitable villager. It is
 * listed in `AllSmh` from waking until it is destroyed; in between, `focusTarget` searches the
 * scene anew at each call.
 */
#include "engine/data/Scenes.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "quests/search/ICustomSMH.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "villagers/needs/VillagersStateService.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/sickbay/Sickbay.hpp"

/// The hint for what patients pay with: it leads to one. When all are well, somebody falls ill.
class SMHPatient final : public Component, public ICustomSMH {
public:
    DESCRIBED(SMHPatient);

    bool isEnable() const override { return true; }
    SceneObject& go() const override { return Owner(); }
    const std::vector<CustomSMHService::SMHType>& type() const override { return _types; }
    // Read from the cargo at each call, so the hint names what the sickbay currently stores.
    std::vector<Ref<InventoryElement>> items() const override { return {_sickbay->GetCargo()->CargoResourceType()}; }

    void OnAction(CustomSMHService::SMHType, InventoryElement*) override
    {
        // Makes somebody ill just when there is nobody to lead to, so repeated use does not add
        // patients while one is left.
        if (!focusTarget()) DiNodeExternal::Get<VillagersStateService>()->InstantActivate(StateType::SickFromTimer);
    }
    Ref<SceneObject> focusTarget() const override
    {
        for (VillagerState* villager : Scenes::FindComponents<VillagerState>())
            if (villager->IsSick() || villager->IsNeedDropResourcesToSickbay()) return &villager->Owner();
        return nullptr;
    }

protected:
    void OnWake() override { AllSmh().push_back(this); }
    // Without this the list would keep an entry for a destroyed object.
    void OnDestroyed() override { std::erase(AllSmh(), Ref<ICustomSMH>(this)); }

private:
    Ref<Sickbay> _sickbay;

    const std::vector<CustomSMHService::SMHType> _types; ///< empty, as this hint is asked for by an item
};
DESCRIBE(SMHPatient) { FIELDS(_sickbay); }

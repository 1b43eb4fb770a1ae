#include "crafting/workshop/CraftTableInit.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "save/data/GOActiveStateSave.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// Unlocks a recipe of the workshop when its pickup is taken, and quietly again whenever it is found to be gone.
class Blueprint final : public Component {
public:
    DESCRIBED(Blueprint);
    static constexpr int order = -11; ///< before the record that may switch it off

protected:
    void OnWake() override
    {
        _goActiveStateSave = Owner().GetComponentInParent<Switches::GOActiveStateSave>();
        _uiCraftTableSave = DiNodeExternal::Get<CraftTableInit>();
        _pickUpResource->onTake.Add(this, [this] { Unlock(/*isAnnounced*/ true); });
    }

    void OnDisabled() override
    {
        if (!_goActiveStateSave || !_goActiveStateSave->IsStateLoaded() || _goActiveStateSave->IsActive()) return;
        Unlock(/*isAnnounced*/ false);
        if (_uiCraftTableSave) _uiCraftTableSave->onLoad.Add(this, [this] { Unlock(/*isAnnounced*/ false); });
    }

private:
    void Unlock(bool isAnnounced) const
    {
        if (const Ref table = UIManager::GetModule<UICraftTable>())
            table->UnlockRecipe(_recipe.Get(), /*updateSlots*/ isAnnounced, /*showPopup*/ isAnnounced);
    }

    Ref<UpgradeRecipe> _recipe;
    Ref<PickUpResource> _pickUpResource;

    Ref<CraftTableInit> _uiCraftTableSave;
    Ref<Switches::GOActiveStateSave> _goActiveStateSave;
};
DESCRIBE(Blueprint) { FIELDS(_recipe, _pickUpResource); }

/*
 * Dresses a pickup after its recipe on waking, then unlocks that recipe by one of two paths.
 * Taking the pickup unlocks it with an announcement. A saved state that says the pickup is already
 * gone unlocks it silently, checked when the stations report their start and when this component
 * is disabled. Both paths meet in `Unlock`, which treats the workshop apart from the other
 * stations.
 */
#include "crafting/shared/Craft.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"
#include "crafting/stations/CraftStationVisualConfig.hpp"
#include "crafting/workshop/UICraftTable.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/platform/Log.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "resources/nodes/ResourceFinder.hpp"
#include "resources/pickups/PickUpResource.hpp"
#include "save/data/GOActiveStateSave.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/recipes/UpgradeRecipe.hpp"

/// A pickup that unlocks a recipe. It takes its item and its glow from the station that offers the recipe, and is where
/// the search for the product leads until it is taken.
class CraftStationBlueprint final : public Component {
public:
    DESCRIBED(CraftStationBlueprint);
    static constexpr int order = -11; ///< before the record that may switch it off

    void UnlockRecipe() { Unlock(/*isAnnounced*/ true); }

protected:
    void OnWake() override
    {
        _service = DiNodeExternal::Get<CraftStationBehaviour>();
        _previewIcon->Owner().SetActive(false);
        OnChangeRecipe();
    }

    void OnEnabled() override
    {
        _pickUpResource->onTake.Add(this, &CraftStationBlueprint::UnlockRecipe);
        if (_service) _service->onInit.Add(this, &CraftStationBlueprint::ValidationUnlock);
    }

    void OnDisabled() override
    {
        _pickUpResource->onTake.Remove(this, &CraftStationBlueprint::UnlockRecipe);
        if (_service) _service->onInit.Remove(this, &CraftStationBlueprint::ValidationUnlock);
        // The listener on `onInit` has just been removed, so a blueprint that its saved state
        // switches off gets its check here.
        ValidationUnlock();
    }

private:
    void OnChangeRecipe()
    {
        const Craft craft(*_recipe);
        // Cleared first, so that the product is the only item this finder leads to.
        _resourceFinder->RemoveAll();
        _resourceFinder->AddItem(&craft.Product());
        _previewIcon->SetSprite(craft.Icon());

        // The first config that has the recipe decides the look, and later ones are not read. If
        // none has it, the pickup keeps the look it was authored with.
        for (const Ref<ICraftConfig>& config : _configs) {
            if (!config) Log::Error("Craft station blueprint [" + Owner().name + "] has null configs!", this);
            // A null entry was reported above and is skipped here, so it doesn't keep the
            // remaining configs from being searched.
            if (!config || !config->HasRecipe(_recipe.Get())) continue;
            const CraftStationVisualConfig& look = config->GetVisualConfig();
            _pickUpResource->SetIdleGoodRayFx(look.fxBlueprintTemplate.Get());
            _pickUpResource->SetResourceType(look.blueprintItem.Get(), /*createView*/ false);
            _blueprintIcon->SetSprite(look.blueprintItem->icon());
            return;
        }
    }

    /// It was taken in an earlier run of the game.
    void ValidationUnlock()
    {
        // Both conditions are needed: an inactive object whose state has not been loaded says
        // nothing about an earlier run.
        if (_goActiveStateSave->IsStateLoaded() && !_goActiveStateSave->IsActive()) Unlock(/*isAnnounced*/ false);
    }

    void Unlock(bool isAnnounced) const
    {
        // The workshop's recipes are unlocked through its table in the interface, not through the
        // station service. Without that table the call has no effect.
        if (_type == CraftStationEnumType::Workshop) {
            if (const Ref table = UIManager::GetModule<UICraftTable>())
                table->UnlockRecipe(_recipe.Get(), /*updateSlots*/ isAnnounced, /*showPopup*/ isAnnounced);
            return;
        }
        CraftStationInstanceData* const station = _service ? _service->GetData(_type) : nullptr;
        if (!station) return;
        const auto* const slot = station->Process().GetRecipeSlot(_recipe.Get());
        // A silent unlock is skipped if the slot is already open, since the check can run several
        // times. A recipe without a slot still goes through, and so does every announced unlock.
        if (isAnnounced || !slot || !slot->isUnlock) station->Process().UnlockRecipe(_recipe.Get());
    }

    CraftStationEnumType _type{};
    Ref<UpgradeRecipe> _recipe;
    Ref<Image> _blueprintIcon, _previewIcon;
    Ref<PickUpResource> _pickUpResource;
    Ref<ResourceFinder> _resourceFinder;
    Ref<Switches::GOActiveStateSave> _goActiveStateSave;
    std::vector<Ref<ICraftConfig>> _configs; ///< of the stations that may offer the recipe

    Ref<CraftStationBehaviour> _service;
};
DESCRIBE(CraftStationBlueprint)
{
    FIELDS(_type, _recipe, _blueprintIcon, _previewIcon, _pickUpResource, _resourceFinder, _goActiveStateSave,
           _configs);
    OPERATIONS(UnlockRecipe);
}

#pragma once
#include "crafting/shared/CraftStationEnumType.hpp"
#include "crafting/stations/CraftStationBehaviourData.hpp"
#include "engine/object/Event.hpp"

class ICraftConfig;

/// When the player gets the product.
enum class CraftStationBehaviourType : int {
    GetOnEndTimer,  ///< when he collects it, once the recipe's time is up
    GetOnStartTimer ///< at the start; the slot stays busy for the recipe's time and then frees itself
};
ENUM_NAMES(CraftStationBehaviourType, GetOnEndTimer, GetOnStartTimer)

/// Runs the crafts of one station: takes the price, counts down the time and hands over the product. Windows only show
/// its records.
class CraftStationBehaviourProcess final : public Object {
public:
    DESCRIBED(CraftStationBehaviourProcess);
    using RecipeSlotData = CraftStationBehaviourData::RecipeSlotData;
    using ProcessSlotData = CraftStationBehaviourData::ProcessSlotData;

    CraftStationBehaviourType craftStationBehaviourType = CraftStationBehaviourType::GetOnEndTimer;
    int countProcessSlots = 3;

    // The events of a craft, in the order in which they come. Each is followed by `onAnyUpdate`.
    Event<> onCraft; ///< the player has paid for the craft
    Event<> onAdd;
    Event<UpgradeRecipe*> onAddWitchRecipe;
    Event<> onPause;          ///< despite its name: a craft that waited begins to run
    Event<> onRemoveLostTime; ///< time was taken off, by a skip or for the time away
    Event<> onReadyGet;
    Event<UpgradeRecipe*> onReadyGetWitchRecipe;
    Event<> onRemove, onUpdateOrder, onGet;
    Event<> onAnyUpdate;

    /// Raised in each frame for each running craft, with the seconds left and their share of the whole time.
    Event<float, float> onProcess;
    Event<UpgradeRecipe*> onUnlock;
    Event<> onUnlockWithoutRecipe;
    Event<UpgradeRecipe*> onRestore;

    // ---- Setting up, loading and running

    /// Sets up the recipes of the configuration, and empty slots.
    void Init(CraftStationEnumType type, ICraftConfig& config);
    /// Gives each recipe what was saved under its name, except the tab.
    void SetRecipeSlots(const std::vector<RecipeSlotData>& saved);
    /// A list that is too short is filled up with empty slots.
    void SetProcessSlots(const std::vector<ProcessSlotData>& saved);
    void UpdateProcess();
    /// Lets the running crafts catch up on the `seconds` for which the game was closed. Waiting crafts keep their time.
    void RemoveLostTimeAllSlots(float seconds);

    // ---- Crafting

    enum class Lock { Holds, Ignored };
    /// Whether the recipe is unlocked and below its limit, a slot is free, and the player has what the craft costs.
    bool CanCraft(const RecipeSlotData& recipeSlot, Lock lock = Lock::Holds) const;
    /// Takes the price, puts the craft into a slot and saves. Returns false, and does nothing, if `CanCraft` says no.
    bool StartCraft(RecipeSlotData& recipeSlot, Lock lock = Lock::Holds);
    /// Lets a running craft end `seconds` earlier; `ProcessSlotData::wholeTime` ends it now. A waiting craft keeps its
    /// time.
    void RemoveLostTime(ProcessSlotData& slot, float seconds);
    /// Does the same as `RemoveLostTime`, and also records what the player has skipped and paid.
    void Skip(ProcessSlotData& slot, float seconds, int gemsConsumed);
    /// Collects a craft that is ready.
    void OnGet(ProcessSlotData& slot);

    // ---- Recipes. A recipe that the station does not offer is an error in the log.

    void UnlockRecipe(UpgradeRecipe* recipe); ///< also announces the recipe, even when it was unlocked before
    void LockRecipe(UpgradeRecipe* recipe);
    void RestoreRecipe(UpgradeRecipe* recipe); ///< sets the number of its crafts back to 0

    // ---- Questions

    const std::vector<std::shared_ptr<RecipeSlotData>>& RecipeSlotsData() const { return _recipeSlotsData; }
    const std::vector<std::shared_ptr<ProcessSlotData>>& ProcessSlots() const { return _processSlots; }
    // Both return the first slot with this recipe, or none
    RecipeSlotData* GetRecipeSlot(const UpgradeRecipe* recipe) const;
    ProcessSlotData* GetProcessSlot(const UpgradeRecipe* recipe) const;
    /// Whether the player will still get a product of this recipe.
    bool OwesProduct(const UpgradeRecipe* recipe) const;
    bool IsReady(const UpgradeRecipe* recipe) const; ///< whether a product of the recipe waits to be collected

    int UnlockRecipeCount() const;
    int CountEmpty() const;
    int CountProcess() const;
    int CountComplete() const;
    int CountNotEmptyRecipe() const { return CountProcess() + CountComplete(); }
    bool CanAddSlot() const { return CountNotEmptyRecipe() < countProcessSlots; }

private:
    void OnCraft(const RecipeSlotData& recipeSlot);
    void AddSlot(const RecipeSlotData& recipeSlot);
    void UpdateProcessSlot(ProcessSlotData& slot);
    void Finish(ProcessSlotData& slot);
    bool HasProcessCraft() const;
    void UpdatePause();
    void UpdateOrders();
    void UpdateUnlockRecipes();
    RecipeSlotData* FindOrComplain(const UpgradeRecipe* recipe) const;
    void Announce(const Event<>& event) const;

    CraftStationEnumType _type{};
    Ref<ICraftConfig> _config;
    bool _isUseCraftOrder = false;
    std::vector<std::shared_ptr<RecipeSlotData>> _recipeSlotsData;
    std::vector<std::shared_ptr<ProcessSlotData>> _processSlots; ///< waiting crafts get their turn in this order
};

#pragma once
#include "crafting/shared/CraftStationEnumType.hpp"
#include "crafting/stations/CraftStationBehaviourData.hpp"
#include "engine/object/Event.hpp"

class ICraftConfig;

/// When the player gets the product.
enum class CraftStationBehaviourType : int {
    GetOnEndTimer,  ///< he collects it
    GetOnStartTimer ///< at once; the slot is busy for its time and then frees itself
};
ENUM_NAMES(CraftStationBehaviourType, GetOnEndTimer, GetOnStartTimer)

/// The crafts of one station: it takes their price, counts them down and hands over what they make. Windows only
/// mirror its records.
class CraftStationBehaviourProcess final : public Object {
public:
    DESCRIBED(CraftStationBehaviourProcess);
    using RecipeSlotData = CraftStationBehaviourData::RecipeSlotData;
    using ProcessSlotData = CraftStationBehaviourData::ProcessSlotData;

    CraftStationBehaviourType craftStationBehaviourType = CraftStationBehaviourType::GetOnEndTimer;
    int countProcessSlots = 3;

    // A craft, in the order of its life. Each of these is followed by `onAnyUpdate`.
    Event<> onCraft; ///< it is paid
    Event<> onAdd;
    Event<UpgradeRecipe*> onAddWitchRecipe;
    Event<> onPause;          ///< its wait is over
    Event<> onRemoveLostTime; ///< by a skip, or by time away
    Event<> onReadyGet;
    Event<UpgradeRecipe*> onReadyGetWitchRecipe;
    Event<> onRemove, onUpdateOrder, onGet;
    Event<> onAnyUpdate;

    Event<float, float> onProcess; ///< in each frame, for each craft that runs: seconds left, and their share of all
    Event<UpgradeRecipe*> onUnlock;
    Event<> onUnlockWithoutRecipe;
    Event<UpgradeRecipe*> onRestore;

    // ---- Called by its service

    /// Begins with the recipes of the configuration, and with empty slots.
    void Init(CraftStationEnumType type, ICraftConfig& config);
    /// Saved records take the place of those of the same name, but for their tab.
    void SetRecipeSlots(const std::vector<RecipeSlotData>& saved);
    /// A list that is too short is filled up with empty slots.
    void SetProcessSlots(const std::vector<ProcessSlotData>& saved);
    void UpdateProcess();
    /// Takes off the time away. What a craft does not need of it is not passed on to those that wait.
    void RemoveLostTimeAllSlots(float seconds);

    // ---- Crafting

    enum class Lock { Holds, Ignored };
    /// Whether the recipe is unlocked and below its limit, a slot is free, and he has what it costs.
    bool CanCraft(const RecipeSlotData& recipeSlot, Lock lock = Lock::Holds) const;
    /// Counts, pays, places and saves; or does nothing, and says so.
    bool StartCraft(RecipeSlotData& recipeSlot, Lock lock = Lock::Holds);
    /// Takes off the seconds of a skip, or `ProcessSlotData::wholeTime`. A craft that waits keeps its time.
    void RemoveLostTime(ProcessSlotData& slot, float seconds);
    /// Takes off time, too, and notes in the record what the player has skipped and paid.
    void Skip(ProcessSlotData& slot, float seconds, int gemsConsumed);
    /// Collects a craft that is ready.
    void OnGet(ProcessSlotData& slot);

    // ---- Recipes. One that it does not offer is an error in the log.

    void UnlockRecipe(UpgradeRecipe* recipe); ///< announces it, also when it was unlocked before
    void LockRecipe(UpgradeRecipe* recipe);
    void RestoreRecipe(UpgradeRecipe* recipe); ///< as if it had never been crafted

    // ---- Questions

    const std::vector<std::shared_ptr<RecipeSlotData>>& RecipeSlotsData() const { return _recipeSlotsData; }
    const std::vector<std::shared_ptr<ProcessSlotData>>& ProcessSlots() const { return _processSlots; }
    // The first slot of that recipe; none when there is none
    RecipeSlotData* GetRecipeSlot(const UpgradeRecipe* recipe) const;
    ProcessSlotData* GetProcessSlot(const UpgradeRecipe* recipe) const;
    bool OwesProduct(const UpgradeRecipe* recipe) const; ///< it is being made, or lies ready
    bool IsReady(const UpgradeRecipe* recipe) const;     ///< at least one of its products waits for him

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
    std::vector<std::shared_ptr<ProcessSlotData>> _processSlots; ///< in the order of their turns
};

#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "engine/object/Asset.hpp"
#include "upgrades/conditions/IUP_Condition.hpp"
#include "upgrades/popup/PopupInfo.hpp"
#include "upgrades/recipes/LevelInfo.hpp"

class SceneObject;
struct RecipeTableRow;

/// What each level of something costs, how long it takes and what it waits for. A craft is a recipe of one level.
/// Levels count from 0.
class UpgradeRecipe final : public Asset, public ITableRowSource<RecipeTableRow> {
public:
    DESCRIBED(UpgradeRecipe);
    /// What happens once a level has been reached in play.
    class RecipeAction : public Object {
    public:
        virtual void Init(SceneObject& target) = 0;
    };
    /// An item and its count: a part of a price, or what a craft makes.
    struct Recipe {
        Ref<InventoryElement> item;
        int count = 1;
        DESCRIBED(Recipe);
    };
    struct Info {
        bool showSkipTimers = true;    ///< lets the player skip the time of the level
        bool showIAPSkipTimers = true; ///< lets the player skip the level's time for gems, too
        bool showGetResources = false; ///< offers missing items for videos or gems
        bool addCraftItem = false;     ///< gives the player `craftItem`
        Recipe craftItem;
        float hour = 0, min = 0, sec = 0;
        std::vector<Recipe> recipe; ///< the level's price
        std::vector<std::shared_ptr<IUP_Condition>> conditions;
        std::vector<std::shared_ptr<RecipeAction>> actions;
        /// Set by code: the level's index plus `_offsetVisualLevel`. In a `RecipeTableRow`: the index alone.
        int LevelIndex = 0;
        DESCRIBED(Info);

        float CalculateTimer() const; ///< seconds
        void SetTimer(float seconds); ///< drops fractions of a second
    };
    struct RecipeSlot {
        Info info;
        DESCRIBED(RecipeSlot);

        float Timer() const { return info.CalculateTimer(); }
        std::string NameSlot() const { return "Level " + std::to_string(info.LevelIndex + 1); }
    };

    bool IsFree() const { return _isFree; }
    int OffsetVisualLevel() const { return _offsetVisualLevel; }
    const std::vector<RecipeSlot>& Slots() const { return _levels; }
    const Recipe& GetCraftItemRecipe() const { return _levels.at(0).info.craftItem; }

    // Prices; empty when there is no such level. With `count`: the price of `count` products, rounded down to whole
    // crafts.
    InventoryCollection GetCollection(int level) const;
    InventoryCollection GetCollection(int level, int count) const;
    /// What the inventory lacks of a price.
    InventoryCollection GetRemainingCollection(const IInventory& inventory, int level) const;
    InventoryCollection GetRemainingCollection(const IInventory& inventory, int level, int count) const;
    static InventoryCollection GetLacking(const IInventory& inventory, const InventoryCollection& price);

    // For holders
    std::vector<LevelInfo> GetLevelsInfo(const std::string& label, const Ref<Sprite>& icon, int addLevel = 0) const;
    /// Levels beyond the list of icons get the last icon.
    std::vector<LevelInfo> GetLevelsInfo(const std::string& label, const std::vector<Ref<Sprite>>& icons,
                                         int addLevel = 0) const;
    /// The popup for the purchase of the level with this index. The finished building counts as level 1, so the popup
    /// shows index 0 as level 2.
    PopupInfo GetPopupInfo(int level, const std::string& title, const std::string& levelTitle,
                           const Ref<Sprite>& icon) const;
    void OnRecipeActions(SceneObject& target, int level) const;

    /// A copy whose numbers may be changed. It shares its conditions and actions with this recipe, because quests
    /// fulfil the conditions of the original.
    std::shared_ptr<UpgradeRecipe> Copy() const;

    /// Takes over the levels that the row names: prices, timers, switches, and all conditions except custom ones. Only
    /// a craft can become free: a panel does not sell what costs nothing.
    void Import(const RecipeTableRow& values) override;
    RecipeTableRow Export() const override;

protected:
    void OnEnabled() override;

private:
    void Validate(const Info& info) const;

    bool _isFree = false;       ///< lets the player skip its timers without a video
    int _offsetVisualLevel = 0; ///< this is added to the level numbers that the player sees
    std::vector<RecipeSlot> _levels;
};

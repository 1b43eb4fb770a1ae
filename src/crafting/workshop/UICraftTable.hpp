#pragma once
#include "crafting/radio/RadioSlotModel.hpp"
#include "crafting/shared/IShopObject.hpp"
#include "crafting/workshop/CraftTableSlot.hpp"
#include "ui/UIElement.hpp"

class AudioSource;
class Button;
class CraftTable;
class Image;
class ScrollView;
class Text;
class UICraftTableRecipeSlot;
class UICraftTableToggle;
class UIPopupUnlockRecipe;
class UpgradeRecipeTimerConfig;

/// The workshop: its recipes, its crafts, and the window in which the player sees them. Crafts go on while the window
/// is switched off. `CraftTableInit` sets the workshop up and saves it. In this class, a "slot" is a recipe, and a
/// "recipe slot" is a place in which a craft runs.
///
/// Recipes, crafts, the list and the window have a .cpp file each.
class UICraftTable final : public UIElement, public IShopObject {
public:
    DESCRIBED(UICraftTable);

    Event<> onShow, onShowEnd, onHide;
    Event<> onClick; ///< raised when the player has started a craft
    Event<CraftTableSlot&> onUnlock;

    void Init(); ///< called once, by `CraftTableInit`

    // ---- Recipes. A recipe that the workshop does not offer is an error in the log.

    const std::vector<std::shared_ptr<CraftTableSlot>>& Slots() const { return _slots; }
    /// None, without an error, if the workshop does not offer the recipe.
    CraftTableSlot* FindSlot(const UpgradeRecipe* recipe) const;
    /// Raises `onUnlock` even if the recipe was unlocked before.
    void UnlockRecipe(const UpgradeRecipe* recipe, bool updateSlots, bool showPopup);
    void UnlockAll();
    /// Unlocks the recipes whose conditions are met.
    void UpdateLockSlots();
    int GetRecipeCraftCount(const UpgradeRecipe* recipe) const;
    bool IsMaxRecipeCraftCount(const UpgradeRecipe* recipe) const;
    void EraseRecipeCraftCount(const UpgradeRecipe* recipe);
    /// Registers a table in the world. When the player searches for a product of the workshop, the camera shows him
    /// that table.
    void AddCraftTable(CraftTable& table);

    // ---- Crafts

    /// The places in which crafts run. If `UsesCraftOrder` is true, they are sorted: first finished crafts, then the
    /// running craft, then waiting crafts, then empty places.
    const std::vector<Ref<UICraftTableRecipeSlot>>& RecipeSlots() const { return _recipeSlots; }
    // These return the first recipe slot that fits, or none
    UICraftTableRecipeSlot* GetRecipeSlot(const UpgradeRecipe* recipe) const;
    UICraftTableRecipeSlot* GetFirstEmptyRecipeSlot() const;
    UICraftTableRecipeSlot* GetActiveRecipeSlot() const;
    int CountProcessCraft() const; ///< how many crafts run or wait
    int CountCompleteCraft() const;
    int CountEmptyCraft() const;
    bool IsMaxCraftCount() const { return CountProcessCraft() + CountCompleteCraft() >= _maxCraftCount; }

    /// Whether a recipe slot is free and the player has what the craft costs.
    bool IsCanAddCraft(const UpgradeRecipe& recipe) const;
    /// Takes the price, starts the craft and saves. Does nothing when the recipe can't be crafted now.
    void OnCraftSlot(CraftTableSlot& slot);
    bool UsesCraftOrder() const; ///< whether one craft runs at a time while the others wait
    bool IsNeedWait(const UICraftTableRecipeSlot& slot) const;
    void UpdateCraftOrder();
    /// How much longer the player has been away than the running craft needed. Crafts that wait have yet to use it.
    float TimeToSpare() const;

    // ---- The list

    const std::vector<Ref<UICraftTableToggle>>& Toggles() const { return _toggles; }
    void OnClickToggle(const UICraftTableToggle& toggle);
    void UpdateSlots();
    void SnapTo(); ///< scrolls to the top of the list
    void SnapTo(const UpgradeRecipe* recipe);
    void SetScrollEnable(bool enable);

    // ---- The window

    void Show() override { Open(/*isFromRadio*/ false); }
    void Hide() override;
    /// Hides this window, and the list of all stations behind it, for `delay` unscaled seconds.
    void HideAndShowWitchDelay(float delay);
    bool IsShow() const { return _isShow; }
    UIPopupUnlockRecipe& Popup() const;

    // ---- As an `IShopObject`

    std::string KeyName() const override { return "Workshop"; }
    bool IsUnlock() override; ///< whether the workshop is built, or the player has crafted here
    ShopObjectCollection Collection() const override;
    RadioSlotModel& GetRadioSlotModel() override;

private:
    CraftTableSlot* FindOrComplain(const UpgradeRecipe* recipe) const;
    void UpdateFinders() const;
    void CheckIdenticalPlacements() const;

    void InitRecipeSlots();
    void OnCraftsChanged();
    void SpendSpareTime();
    void UpdateMaxCraftCountText() const;

    void InitList();
    void SelectAll();
    void ResizeList(float leastHeight) const;
    void SortingSlotsToOrder() const;
    void UpdateShowNewMarkerSlots() const;

    void InitRadioSlot();
    void UpdateEnablePointAnimation();
    void Open(bool isFromRadio);
    void DisableRadioObjects(bool disable);
    void FadeBackdrop(bool isShow) const;

    // Authored
    std::vector<std::shared_ptr<CraftTableSlot>> _slots;
    std::vector<Ref<UICraftTableRecipeSlot>> _recipeSlots;
    int _maxCraftCount = 3;
    Ref<UpgradeRecipeTimerConfig> _upgradeTimerConfig;
    RadioSlotModel _radioSlotModel;

    Ref<Element> _slotsContent; ///< holds the list; moves when the player scrolls
    Ref<UICraftTableSlot> _slotTemplate;
    float _sizeSlot = 98; ///< units from one row to the next
    Ref<ScrollView> _scrollRect;
    Ref<Element> _toggleGroup;
    std::vector<Ref<UICraftTableToggle>> _toggles;

    Ref<Element> _mainPanel;
    Ref<Text> _maxCraftText;
    Ref<Button> _closeButton;
    Ref<SceneObject> _backButton; ///< takes the place of `_closeButton` while the list of all stations is open
    Ref<Image> _blackoutFade;
    Ref<SceneObject> _radioImage; ///< shown if the window was opened from the list of all stations
    Ref<UIPopupUnlockRecipe> _uiPopupUnlockRecipe;
    Ref<AudioSource> _closeSound;
    Ref<AudioSource> _openSound, _radioCloseSound, _clickSlotSound, _toggleSelectSound; ///< may be missing

    std::vector<Ref<CraftTable>> _craftTables;
    bool _isInit = false, _isShow = false, _disableShow = false;
};

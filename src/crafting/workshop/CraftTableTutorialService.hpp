#pragma once
#include "engine/object/Component.hpp"

class UICraftTable;
class UICraftTableRecipeSlot;
class UICraftTableTutorialView;
class UpgradeRecipe;

/// Leads the player through one craft in the workshop. It first gives him the missing ingredients. Then a hand points
/// at the button that starts this craft, and after that at the running craft. Meanwhile all other recipes, crafts and
/// tabs of the window are locked. Found through `DiNodeExternal`.
class CraftTableTutorialService final : public Component {
public:
    DESCRIBED(CraftTableTutorialService);
    static constexpr int order = -10;

    enum class TypeTutorial : int {
        Full,          ///< the tutorial goes on until the player collects the product
        OnlySelectSlot ///< the tutorial ends when the player starts the craft
    };

    /// From now on the tutorial plays each time the window opens. Without a recipe, the player is led through the craft
    /// of a plank.
    void SetTutorial(UpgradeRecipe* recipe, bool freeSkip, TypeTutorial typeTutorial);

    bool IsTutorial() const { return _isActive; }
    bool HasFreeSkip() const { return _hasFreeSkip; }
    Ref<UpgradeRecipe> Recipe() const { return _recipe; }
    TypeTutorial GetTypeTutorial() const { return _typeTutorial; }

protected:
    void OnWake() override;

private:
    void OnShowUiCraftTable();
    void Play();
    bool ChooseRecipeSlot();
    void ApplyNeedResources();
    void MoveHandToCraftSlot();
    void MoveHandToRecipeSlot();
    void SetEnableInteractUI(bool enable) const;
    void Stop();

    Ref<UICraftTable> _uiCraftTable;
    Ref<UICraftTableTutorialView> _view;
    Ref<UpgradeRecipe> _recipe;
    TypeTutorial _typeTutorial = TypeTutorial::Full;
    bool _hasFreeSkip = false;
    bool _isActive = false, _needAddResources = false;
    Ref<UICraftTableRecipeSlot> _recipeSlot; ///< the slot in which the craft is to run
    RoutineId _handDelay = 0;
};
ENUM_NAMES(CraftTableTutorialService::TypeTutorial, Full, OnlySelectSlot)

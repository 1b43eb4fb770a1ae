#pragma once
#include "engine/object/Describe.hpp"

class UICraftTableSlot;
class UpgradeRecipe;

/// One recipe of the workshop, and what the player has done with it.
class CraftTableSlot final : public Object {
public:
    DESCRIBED(CraftTableSlot);

    /// The tabs of the window. Each recipe stands under `All` and under one other tab.
    enum class TypeToggle : int { All, Tool, Nut, Lighting, ExclamationPoint };

    TypeToggle typeToggle = TypeToggle::Tool;
    Ref<UpgradeRecipe> recipe;
    bool isUnlock = false;
    bool isOneCraft = false; ///< lets the player craft the recipe only `maxCraft` times
    int maxCraft = 1;
    bool showNewMarker = false;

    int countCraft = 0; ///< how often the player has started this craft
    Ref<UICraftTableSlot> uiCraftSlot;

    bool IsMaxCraft() const { return isOneCraft && countCraft >= maxCraft; }
    /// What he can't craft again stands under no tab.
    bool IsListedIn(TypeToggle tab) const
    {
        return (tab == TypeToggle::All || tab == typeToggle) && !(isUnlock && IsMaxCraft());
    }
    void Unlock(); ///< unlocks the recipe, and announces it in a popup
};
ENUM_NAMES(CraftTableSlot::TypeToggle, All, Tool, Nut, Lighting, ExclamationPoint)

#pragma once
#include "engine/math/Color.hpp"
#include "engine/math/Vector2.hpp"
#include "engine/time/Sequence.hpp"
#include <vector>

class CountIconPopup;
class Craft;
class IUP_Condition;
class SceneObject;
class SceneReference;
class UIResourceSlot;

/// What the windows of the workshop and of the stations show in the same way.
class CraftViews {
public:
    static constexpr float hintTime = 3; ///< seconds for which a window steps aside while the camera shows a source

    static void ShowProduct(UIResourceSlot& tile, const Craft& craft);
    /// Shows "held/needed" on a tile for each ingredient, and hides spare tiles.
    static void ShowIngredients(const std::vector<Ref<UIResourceSlot>>& tiles, const Craft& craft, Color enough = {},
                                Color lacking = {});
    /// "UPGRADE PICKAXE BENCH lvl 3"
    static std::string GetLockText(const IUP_Condition& condition);
    /// "CRAFTING 2/3"
    static std::string GetCounterText(const std::string& baseText, int busy, int slots);

    /// Lets "+1" rise from the point `start` in the slot.
    static void ShowGain(CountIconPopup& popup, SceneObject& slot, Vector2 start, const Craft& craft);
    static void Bounce(SceneObject& object);
    /// Lets the object swell briefly, then rest until `period` seconds have passed.
    static Sequence Pulse(SceneObject& object, float period);
    /// Shows a tab as chosen or not: a chosen one is larger, and its content stands at `contentHeight`.
    static void ShowTab(SceneObject& tab, SceneObject& content, bool isChosen, float contentHeight);

    static bool IsActiveSceneAmong(const std::vector<SceneReference>& scenes);
    /// Where nothing can be bought, a video is the only skip: then showing a running craft counts as offering one.
    static void TrackVideoOffer(const std::string& placement);
};

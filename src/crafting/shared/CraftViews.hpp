#pragma once
#include "engine/math/Color.hpp"
#include "engine/math/Vector2.hpp"
#include "engine/time/Sequence.hpp"
#include <vector>

class CountIconPopup;
class Craft;
class IUP_Condition;
class Image;
class SceneObject;
class SceneReference;
class Text;
class UIResourceSlot;

/// Functions that the windows of the workshop and of the stations share.
class CraftViews {
public:
    /// Seconds for which a window steps aside while the camera shows where an ingredient is found.
    static constexpr float hintTime = 3;

    static void ShowProduct(UIResourceSlot& tile, const Craft& craft);
    /// Shows each ingredient on a tile, with a count such as "2/5": the player has 2 and needs 5. Hides the tiles that
    /// are left over.
    static void ShowIngredients(const std::vector<Ref<UIResourceSlot>>& tiles, const Craft& craft, Color enough = {},
                                Color lacking = {});
    /// Says how the player unlocks a recipe, such as "UPGRADE PICKAXE BENCH lvl 3". Of what has no level, it says as
    /// much as a card: "4" for four villagers, which needs the condition's picture.
    static std::string GetLockText(IUP_Condition& condition);
    static bool NeedsPicture(const IUP_Condition& condition);
    static void ShowLock(IUP_Condition& condition, Text& text, Image& picture);
    /// Says how many slots are busy, such as "CRAFTING 2/3".
    static std::string GetCounterText(const std::string& baseText, int busy, int slots);

    /// Lets "+1" rise from the point `start` in the slot.
    static void ShowGain(CountIconPopup& popup, SceneObject& slot, Vector2 start, const Craft& craft);
    static void Bounce(SceneObject& object);
    /// Lets the object swell briefly, then rest until `period` seconds have passed.
    static Sequence Pulse(SceneObject& object, float period);
    /// Shows the tab, larger if it is chosen, and puts its content at the height `contentHeight`.
    static void ShowTab(SceneObject& tab, SceneObject& content, bool isChosen, float contentHeight);

    static bool IsActiveSceneAmong(const std::vector<SceneReference>& scenes);
    /// Call this when a running craft is shown. While the publisher has the shop switched off, the craft's skip button
    /// offers a video, and this function reports that offer. Else it does nothing.
    static void TrackVideoOffer(const std::string& placement);
};

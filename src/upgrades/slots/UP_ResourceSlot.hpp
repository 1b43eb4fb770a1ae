#pragma once
#include "engine/object/Component.hpp"
#include "quests/search/CustomSMHService.hpp"
#include <optional>

class Image;
class IUP_Condition;
class Sprite;
class Text;

/// Shows one item of a price, or one condition: a picture, and below it a text such as "3/10". The colour of the text
/// tells whether that is enough.
class UP_ResourceSlot final : public Component {
public:
    DESCRIBED(UP_ResourceSlot);
    enum class Side : int { Vertical, Horizontal };
    struct Content {
        Ref<Sprite> icon;
        std::string nameValue;
        int recipeCount = -1;   ///< how many are needed; -1 = no number is shown
        Ref<Object> linkObject; ///< a tap on the slot shows him this
        bool showHasItems = false;
        std::optional<int> hasCount; ///< how many the player has; for a condition: set only if it is met
        std::string addString;       ///< text that stands before `recipeCount`
        CustomSMHService::SMHType customSMH = CustomSMHService::SMHType::None;
        std::string tooltipText;
        /// Set if the slot shows a condition. The text is then translated by the condition's `localizationKey`.
        Ref<IUP_Condition> condition;

        /// A condition's picture, name, number and link, but not whether it is met.
        static Content Of(const IUP_Condition& condition);
        /// All that the slot of a lock shows.
        static Content OfLock(IUP_Condition& condition);
    };

    void UpdateSlot(const Content& content);
    /// Shows a condition, and whether it is met.
    void ShowCondition(IUP_Condition& condition) { UpdateSlot(Content::OfLock(condition)); }
    /// What a slot says of a condition below its picture, such as "lvl 2" or "4".
    static std::string GetWords(IUP_Condition& condition);
    /// The place that a lock's link names; none while it is not there yet.
    static SceneObject* FindPlace(const Ref<Object>& link);
    void DisableCountPanel() { ShowCountPanel(false); }
    void EnableCountPanel() { ShowCountPanel(true); }
    void BounceAnimation();

    Side GetSide() const { return _side; }
    Vector2 Size() const { return _size; }
    Ref<Object> LinkObject() const { return _linkObject; }
    CustomSMHService::SMHType CustomSMH() const { return _customSMH; }
    bool IsDone() const { return _isDone; }

    /// Returns a text such as "9500", "15.0K" or "2.0M".
    static std::string FormatCount(int count);

private:
    static std::string GetCountText(const Content& content);
    bool HasMissingMark() const;
    void ShowCountPanel(bool isShown);

    Side _side = Side::Vertical; ///< the direction of the list that holds the slot
    Vector2 _size{50, 50};       ///< `UP_ContentResize` makes this much room for the slot
    Color _enableColor, _disableColor;
    bool _disableCountPanel = false;
    Ref<Image> _icon;
    Ref<Text> _label; ///< shows the count
    // These may be missing.
    Ref<Text> _tooltipText, _labelText;
    Ref<SceneObject> _countPanel;
    /// `_doneMark` is shown when there is enough. Otherwise `_missingMark` is shown for a place that must be built, and
    /// for an item if a tap can show where to get it.
    Ref<SceneObject> _doneMark, _missingMark;

    Ref<Object> _linkObject;
    CustomSMHService::SMHType _customSMH = CustomSMHService::SMHType::None;
    bool _isDone = false;
    std::optional<Vector3> _localScale; ///< the slot's scale while it does not bounce
};
ENUM_NAMES(UP_ResourceSlot::Side, Vertical, Horizontal)

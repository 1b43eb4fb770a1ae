#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include <optional>

class Element;
class Group;
class Sprite;

enum class PopupSpace : int {
    CanvasSpace,        ///< on the screen
    WorldToCanvasSpace, ///< on the screen, over a place in the world
    WorldSpace,         ///< in the world
};
enum class PopupAnimation : int { None, PunchScale, Up };

/// The settings with which a popup was last shown.
struct PopupData {
    float duration = 0; ///< seconds
    Vector2 size;       ///< the popup's scale
    std::string text;
    int fontSize = 0;
    Ref<SceneObject> parent;
    PopupSpace popupSpace = PopupSpace::CanvasSpace;
    PopupAnimation animationType = PopupAnimation::None;
    std::optional<Vector3> position;
    Ref<Sprite> icon;
};

/// A label or an icon that pops up over the game, fades after its time and is used again later. `PopupsController` runs
/// all popups, also while the game is paused.
class Popup : public Component {
public:
    DESCRIBED(Popup);
    PopupData data;
    Event<Popup*> onClose; ///< raised when the popup has disappeared

    virtual void RunPopup(float duration, Vector2 scale);
    /// Lets the popup fade or, with `instantly`, disappear at once.
    virtual void ClosePopup(bool instantly = false);
    virtual void ClearAllTweens();
    /// A copy of this template.
    virtual Popup& CreatePopup(SceneObject& parent) const;
    void ClearOnCloseEvent() { onClose.Clear(); }

    /// `position`: units on the screen or metres in the world. `parent`: only for a popup in the world; none = the
    /// usual one.
    void SetPositionData(PopupSpace space, Vector3 position, SceneObject* parent = nullptr);
    /// Animates the popup for as long as it is shown. Call `SetPositionData` first. `value`: how much it grows, or how
    /// far it rises.
    void SetAnimation(PopupAnimation animation, float value);

private:
    void PutIntoWorld(Vector3 position, SceneObject* parent);
    void PutOnScreen();
    void End();

    Ref<Group> group;
    Ref<Element> rectTransform;
    Tween closeTween, fadeTween;
};

#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include <optional>

class Element;
class Group;
class UISounds;

/// How an element comes into view or goes out of it.
enum class ElementAnimation : int { Fade, Scale, FadeAndScale };
ENUM_NAMES(ElementAnimation, Fade, Scale, FadeAndScale)

/// Any part of the interface that comes and goes as a whole: a screen, a window, a popup, a part of the HUD. Others
/// find it through `UIManager`. Its animations go on while the game is paused.
class UIElement : public Component {
public:
    DESCRIBED(UIElement);

    /// False from the moment it begins to hide.
    virtual bool IsShowed() const;
    virtual void Show();
    /// Lets the element disappear, then switches its object off. Does nothing when it is not shown.
    virtual void Hide();
    virtual void InstantHide();
    /// Destroys the element, at once or after hiding it. See `UIElementLoader`.
    virtual void Unload(bool hide);
    /// Hides the element, and then destroys it. An element that is hidden already stays until it has been shown and
    /// hidden again.
    virtual void HideAndUnload();
    virtual void InstantHideAndUnload();

    Event<> onScreenStartShow; ///< raised at each call of `Show`
    Event<> onScreenEndShow;   ///< raised at each call of `Hide`
    Event<> onScreenClose;     ///< raised when it is out of view, just before its object is switched off

protected:
    /// Calls `open`, which shows the next window, after `delay` unscaled seconds. Until then, no other window opens by
    /// itself. If `owner` is destroyed earlier, `open` is never called.
    static void OpenLater(const Object& owner, float delay, std::function<void()> open);
    /// Lets `target` pop up or shrink away. `fromShow`, `fromHide`: its scale at the beginning.
    static void PlayBounceAnimation(bool isShow, Element& target, float timeShow = 0.3f, float timeHide = 0.15f,
                                    float fromShow = 0, float fromHide = 1);
    /// If the scene leaves `canvas` or `panelScale` empty, takes them from this component's object.
    void FindParts();

    ElementAnimation _showAnimation = ElementAnimation::Fade, _hideAnimation = ElementAnimation::Fade;
    bool _fadeBlackout = false;                     ///< true: the backdrop fades in and out with the element
    Ref<Group> _blackout;                           ///< the dark backdrop behind it; may be missing
    Ref<Group> canvas;                              ///< fades the element; none = the group on its object
    Ref<Element> panelScale;                        ///< the part that grows and shrinks; none = the whole element
    float showDuration = 0.3f, hideDuration = 0.3f; ///< seconds
    float showFadeFromValue = 0, showScaleFromValue = 0;
    bool _isHeard = false; ///< true: it sounds when it opens and when it closes

private:
    void Start(Tween tween) { _tweens.push_back(tween.EndWith(*this)); }
    void StopTweens();
    void Sound(void (UISounds::*play)()) const;
    void Close();

    std::vector<Tween> _tweens; ///< the animations of the latest `Show` or `Hide`
    bool _isHiding = false;
    std::optional<Vector3> _scaleAtRest; ///< the usual scale of `panelScale`
};

#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"
#include <optional>

class Element;
class Group;

/// How an element comes into view or goes out of it.
enum class ElementAnimation : int { Fade, Scale, FadeAndScale };
ENUM_NAMES(ElementAnimation, Fade, Scale, FadeAndScale)

/// Any part of the interface that comes and goes as a whole: a screen, a window, a popup, a part of the HUD. Others
/// find it through `UIManager`. It also moves while the game is paused.
class UIElement : public Component {
public:
    DESCRIBED(UIElement);

    /// False from the moment it begins to hide.
    virtual bool IsShowed() const;
    virtual void Show();
    /// Switches its object off once it is out of view. Does nothing when it is not shown.
    virtual void Hide();
    virtual void InstantHide();
    /// Ends the element, at once or after hiding it. See `UIElementLoader`.
    virtual void Unload(bool hide);
    /// Ends it when it closes: one that is not shown, at its next closing.
    virtual void HideAndUnload();
    virtual void InstantHideAndUnload();

    Event<> onScreenStartShow; ///< at each call of `Show`
    Event<> onScreenEndShow;   ///< at each call of `Hide`
    Event<> onScreenClose;     ///< it is out of view, but its object is still on

protected:
    /// Lets another window take the place of one that hides, after so many real seconds. Until then no third one comes
    /// between. `owner`: what the call ends with.
    static void OpenLater(const Object& owner, float delay, std::function<void()> open);
    /// Lets a part of it jump up or shrink away; the scales are where it begins.
    static void PlayBounceAnimation(bool isShow, Element& target, float timeShow = 0.3f, float timeHide = 0.15f,
                                    float fromShow = 0, float fromHide = 1);
    /// Takes from its own object what is not authored.
    void FindParts();

    ElementAnimation _showAnimation = ElementAnimation::Fade, _hideAnimation = ElementAnimation::Fade;
    bool _fadeBlackout = false;                     ///< whether the backdrop comes and goes with it
    Ref<Group> _blackout;                           ///< the dark backdrop behind it; may be missing
    Ref<Group> canvas;                              ///< none = its own
    Ref<Element> panelScale;                        ///< the part that grows and shrinks; none = its own
    float showDuration = 0.3f, hideDuration = 0.3f; ///< seconds
    float showFadeFromValue = 0, showScaleFromValue = 0;

private:
    void Start(Tween tween) { _tweens.push_back(tween.EndWith(*this)); }
    void StopTweens();
    void Close();

    std::vector<Tween> _tweens; ///< of its latest showing or hiding
    bool _isHiding = false;
    std::optional<Vector3> _scaleAtRest; ///< of the panel
};

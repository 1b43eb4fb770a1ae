/*
 * Opens and closes an element with tweens in unscaled time. Show and Hide each stop the tweens of
 * the call before and start their own, and _isHiding tells the two states apart. A hide ends in
 * Close, called by the first tween or directly by InstantHide, which raises onScreenClose and then
 * switches the object off. HideAndUnload and InstantHideAndUnload hang the destruction on that
 * event.
 */
#include "ui/UIElement.hpp"
#include "engine/canvas/Element.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/object/Live.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/PopupQueueElement.hpp"
#include "sounds/UISounds.hpp"
#include "ui/UIElementLoader.hpp"

DESCRIBE(UIElement)
{
    FIELDS(_showAnimation, _hideAnimation, _fadeBlackout, _blackout, canvas, panelScale, showDuration, hideDuration,
           showFadeFromValue, showScaleFromValue, _isHeard);
    OPERATIONS(Show, Hide, InstantHide, Unload, HideAndUnload, InstantHideAndUnload);
}

// Fade gives true here and false below, Scale the reverse, FadeAndScale true twice. At least one
// is always true, and Hide relies on that.
static bool FadesElement(ElementAnimation animation) { return animation != ElementAnimation::Scale; }
static bool ScalesElement(ElementAnimation animation) { return animation != ElementAnimation::Fade; }

bool UIElement::IsShowed() const { return Owner().IsActive() && !_isHiding; }

void UIElement::FindParts()
{
    if (!canvas) canvas = GetComponent<Group>();
    if (!panelScale) panelScale = GetComponent<Element>();
    // Taken once, before Show or Hide animates the panel for the first time; a later call may come
    // in the middle of an animation.
    if (!_scaleAtRest) _scaleAtRest = panelScale->Owner().GetLocalScale();
}

void UIElement::StopTweens()
{
    for (Tween& tween : std::exchange(_tweens, {})) tween.Kill();
}

/// What he can't see is silent, and so is a scene without sounds, such as that in which the game loads.
void UIElement::Sound(void (UISounds::*play)()) const
{
    const Ref<UISounds>& sounds = Live<UISounds>();
    if (_isHeard && IsLive() && sounds) (*sounds.*play)();
}

void UIElement::Show()
{
    // Has to be worked out before the lines below reset the flag and the list it depends on.
    const bool wasOpen = IsShowed() && !_tweens.empty(); // a new copy is switched on, but has not opened yet
    FindParts();
    StopTweens();
    _isHiding = false;
    Owner().SetActive(true);
    canvas->SetInteractive(true);
    if (!wasOpen) Sound(&UISounds::PlayOpenSound);

    SceneObject& panel = panelScale->Owner();
    // The last hide may have left alpha or scale at 0, and it need not have used the same kind of
    // animation. So whatever this one does not animate is set directly.
    if (FadesElement(_showAnimation))
        Start(Tween::Alpha(*canvas, 1, showDuration).From(showFadeFromValue).Unscaled());
    else
        canvas->SetAlpha(1);
    if (ScalesElement(_showAnimation))
        Start(Tween::Scale(panel, 1, showDuration).From(showScaleFromValue).Ease(OutBack).Unscaled());
    else
        panel.SetLocalScale(*_scaleAtRest);

    if (_fadeBlackout && _blackout) {
        _blackout->Owner().SetActive(true);
        Start(Tween::Alpha(*_blackout, 1, showDuration).From(showFadeFromValue).Ease(OutBack).Unscaled());
    }
    onScreenStartShow();
}

void UIElement::Hide()
{
    if (IsShowed()) {
        FindParts();
        StopTweens();
        _isHiding = true;
        canvas->SetInteractive(false);
        Sound(&UISounds::PlayCloseSound);

        if (FadesElement(_hideAnimation)) Start(Tween::Alpha(*canvas, 0, hideDuration).Unscaled());
        if (ScalesElement(_hideAnimation))
            Start(Tween::Scale(panelScale->Owner(), 0, hideDuration).Ease(Linear).Unscaled());
        // One of the two lines above has started a tween, so the list is not empty. The backdrop's
        // tween is added later and is never the front one.
        _tweens.front().OnComplete([this] { Close(); });

        if (_fadeBlackout && _blackout) Start(Tween::Alpha(*_blackout, 0, hideDuration).Ease(Linear).Unscaled());
    }
    onScreenEndShow();
}

void UIElement::InstantHide()
{
    if (!IsShowed()) return;
    FindParts();
    StopTweens();
    _isHiding = true;
    canvas->SetInteractive(false);
    Close();
}

void UIElement::Close()
{
    if (_fadeBlackout && _blackout) _blackout->Owner().SetActive(false);
    // _isHiding is still true here, so handlers see the element as not shown. They may call Show,
    // but must not free the element on the spot: its members are read afterwards.
    onScreenClose();
    if (!_isHiding) return; // somebody has shown it again
    Owner().SetActive(false);
    _isHiding = false;
}

void UIElement::Unload(bool hide)
{
    if (const Ref loader = DiNodeExternal::Get<UIElementLoader>()) loader->Unload(*this, hide);
}

void UIElement::HideAndUnload()
{
    Hide();
    onScreenClose.Add(this, [this] { Unload(false); });
}

void UIElement::InstantHideAndUnload()
{
    // InstantHide raises the event before it returns, so the handler must be there first.
    onScreenClose.Add(this, [this] { Unload(false); });
    InstantHide();
}

void UIElement::OpenLater(const Object& owner, float delay, std::function<void()> open)
{
    const auto place = std::make_shared<PopupQueueElementTag>("window to come");
    PopupQueueElement::Add(*place);
    Tween::Call(owner, delay, [place, open = std::move(open)] {
        // The place in the queue is given up only after the window has opened, which leaves no gap
        // for another one.
        open();
        PopupQueueElement::Remove(*place);
    }).Unscaled();
}

void UIElement::PlayBounceAnimation(bool isShow, Element& target, float timeShow, float timeHide, float fromShow,
                                    float fromHide)
{
    SceneObject& object = target.Owner();
    Tween::KillAllOf(object);
    if (isShow)
        Tween::Scale(object, 1, timeShow).From(fromShow).Ease(OutBack).Unscaled();
    else
        Tween::Scale(object, 0, timeHide).From(fromHide).Ease(Linear).Unscaled();
}

/*
 * Runs two independent covers, a black image and an emblem, as chains of tweens. The caller's work
 * hangs on the completion callbacks: a scene is meant to change once the cover is complete, and
 * the combined methods start their way out from the callback of their way in. `OnWake()` first
 * moves the object under the `UIManager`, as its last child.
 */
#include "ui/screens/UITransition.hpp"
#include "engine/canvas/Image.hpp"
#include "sounds/AudioHandler.hpp"
#include "ui/UIManager.hpp"

DESCRIBE(UITransition)
{
    FIELDS(cameraBlackFade, brandGroup, brandBackground, brandIcon);
    OPERATIONS(KillFadeTween);
}

static constexpr float emblemCoveringScale = 13; ///< the scale at which the emblem's disc is larger than any screen

static Tween TimedTransition(Tween tween, bool ignoreTimescale) { return ignoreTimescale ? tween.Unscaled() : tween; }

/// Moves above all other parts of the interface.
void UITransition::OnWake()
{
    const Ref manager = UIManager::GetInstance();
    if (!manager) return;
    Owner().SetParent(&manager->Owner());
    // The count already includes this object, since `SetParent()` came first: among 5 children it
    // gets index 4.
    Owner().SetSiblingIndex(int(manager->Owner().GetChildren().size()) - 1);
}

// ---- Black

void UITransition::FadeIn(float time, float delay, bool ignoreTimescale, std::function<void()> onComplete)
{
    // Starts from whatever alpha the image has now, whereas `FadeOut()` first sets it to 1.
    TimedTransition(Tween::Alpha(*cameraBlackFade, 1, time), ignoreTimescale)
        .Delay(delay)
        .EndWith(*this)
        .OnComplete(std::move(onComplete));
}

void UITransition::FadeOut(float time, float delay, bool ignoreTimescale, std::function<void()> onComplete)
{
    // Set before the tween, so the screen is black during `delay` too.
    cameraBlackFade->SetColor({0, 0, 0, 1});
    TimedTransition(Tween::Alpha(*cameraBlackFade, 0, time), ignoreTimescale)
        .Delay(delay)
        .EndWith(*this)
        .OnComplete(std::move(onComplete));
}

// Here `delay` is how long the screen stays black. The defaults give 0.2 s to black, 0.4 s of
// black and 0.2 s back, 0.8 s in all.
void UITransition::FadeInAndOut(float duration, float delay, bool ignoreTimescale)
{
    FadeIn(duration, 0, ignoreTimescale,
           [=, this] { TimedTransition(Tween::Alpha(*cameraBlackFade, 0, duration), ignoreTimescale).Delay(delay); });
}

// Reaches the tweens of the black image; those of the emblem run on.
void UITransition::KillFadeTween() { Tween::KillAllOf(*cameraBlackFade); }

// ---- Emblem

void UITransition::BrandLogoIn(float time, float logoBounceTime, bool ignoreTimescale, std::function<void()> onComplete)
{
    SceneObject& group = brandGroup->Owner();
    SceneObject& background = brandBackground->Owner();
    group.SetActive(true);
    background.SetLocalScale(Vector3::one * emblemCoveringScale);
    brandIcon->SetColor({1, 1, 1, 0});
    AudioHandler::PlayClip("screen transition");

    TimedTransition(Tween::Scale(background, 1, time), ignoreTimescale)
        .Ease(OutSine)
        .EndWith(*this)
        .OnComplete(std::move(onComplete));
    // With the default times the icon appears from 0.2 to 0.3 s and the bounce starts at 0.4 *
    // 0.77 = 0.308 s, when the icon is fully visible. `onComplete` belongs to the background's
    // tween and comes at 0.4 s, while the bounce is still running.
    TimedTransition(Tween::PunchScale(group, Vector3::one * 0.2f, logoBounceTime, 1), ignoreTimescale)
        .Ease(OutBounce)
        .Delay(time * 0.77f);
    TimedTransition(Tween::Alpha(*brandIcon, 1, 0.1f), ignoreTimescale).Delay(time * 0.5f);
}

void UITransition::BrandLogoOut(float time, float delay, bool ignoreTimescale, std::function<void()> onComplete)
{
    // Sets the state in which `BrandLogoIn()` ends, so this also works in a scene where that was
    // never called.
    brandGroup->Owner().SetActive(true);
    brandIcon->SetColor({1, 1, 1, 1});
    brandBackground->Owner().SetLocalScale(Vector3::one);

    Tween::Call(*this, delay, [=, this] {
        TimedTransition(Tween::Alpha(*brandIcon, 0, time), ignoreTimescale);
        TimedTransition(Tween::Scale(brandBackground->Owner(), emblemCoveringScale, time), ignoreTimescale)
            .Ease(InSine)
            .EndWith(*this)
            .OnComplete([this, onComplete] {
                // The group is switched off before the callback, which may thus start a new
                // transition without having its emblem hidden afterwards. The callback is tested
                // because calling an empty `std::function` throws.
                brandGroup->Owner().SetActive(false);
                if (onComplete) onComplete();
            });
    });
}

void UITransition::BrandLogoInOut(float time, float logoBounceTime, float delay, bool ignoreTimescale,
                                  std::function<void()> onTransition)
{
    BrandLogoIn(time, logoBounceTime, ignoreTimescale, [=, this] {
        // Runs before the wait, so `delay` gives the changed scene time under the cover. The wait
        // happens here, which is why `BrandLogoOut()` gets a delay of 0.
        if (onTransition) onTransition();
        Tween::Call(*this, delay, [=, this] { BrandLogoOut(time, 0, ignoreTimescale); }).Unscaled();
    });
}

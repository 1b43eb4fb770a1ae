/*
 * Pops up a big gem, sends small ones to the counter and pays out through a stored callback. One
 * sequence drives it: the pop starts at 0 s, `FlyGems` runs at 0.25 s and `StopAnimation` at 1 s.
 * The payout hangs on the flight and not on the end of the sequence, so the big gem may be gone
 * before the callback runs.
 */
#include "shop/gems/UIGemsGiveAnimation.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/time/Sequence.hpp"
#include "ui/UIManager.hpp"
#include "ui/UIMoneys.hpp"

DESCRIBE(UIGemsGiveAnimation) { FIELDS(_originalIcon, _gemIcon, _gemAppearSound, MixerGroup); }

// Seconds. The pop outlasts the start of the flight at 0.25 s, so the small gems leave while the
// big one is still growing.
static constexpr float gemPopTime = 0.35f;

void UIGemsGiveAnimation::PlayAnimation(int rubyCount, std::function<void()> giveGemsCallback)
{
    constexpr float flightStart = 0.25f, length = 1; // seconds
    // Pays what an earlier animation still owes. This must come before `_giveGemsCallback` is
    // overwritten below, or those gems would be lost.
    GiveGemsCallback();
    _sequence.Kill();
    _giveGemsCallback = std::move(giveGemsCallback);
    SceneObject& gem = _gemIcon->Owner();
    Tween::KillAllOf(gem);
    gem.SetActive(true);
    PlaySound();

    Sequence all(*this);
    if (_originalIcon) all.Insert(0, Tween::Scale(_originalIcon->Owner(), 0, flightStart).From(1));
    all.Insert(0, Tween::Scale(gem, 1, gemPopTime).From(0));
    _sequence = all.At(flightStart, [this, rubyCount] { FlyGems(rubyCount); }).At(length, [this] { StopAnimation(); });
}

void UIGemsGiveAnimation::PlaySound() const
{
    if (!_gemAppearSound) return;
    auto& source = SceneObject::Create("GemAppearSound").AddComponent<AudioSource>();
    source.clip = _gemAppearSound;
    source.group = MixerGroup;
    source.PlayAndEnd();
}

void UIGemsGiveAnimation::FlyGems(int count)
{
    // Caps the icons and not the payout: for 50 gems 7 icons fly, for 3 gems 3.
    constexpr int mostIcons = 7;
    constexpr float secondsApart = 0.15f;
    const Ref counters = UIManager::GetModule<UIMoneys>();
    // Without a counter nothing can arrive, so the payout happens at once.
    if (!counters) return GiveGemsCallback();
    counters->FlyMoneys(*_gemIcon, std::min(count, mostIcons), MoneyType::HardCurrency, secondsApart, Vector2{0, -100},
                        [animation = Ref(this)] {
                            if (animation) animation->GiveGemsCallback();
                        });
}

void UIGemsGiveAnimation::GiveGemsCallback()
{
    // Emptied before the call, so a late arrival finds nothing to pay again, and a callback that
    // starts a new animation keeps the one it sets.
    if (const auto callback = std::exchange(_giveGemsCallback, {})) callback();
}

void UIGemsGiveAnimation::StopAnimation()
{
    _sequence.Kill();
    SceneObject& gem = _gemIcon->Owner();
    Tween::KillAllOf(gem);
    Tween::Scale(gem, 0, gemPopTime).OnComplete([&gem] { gem.SetActive(false); });
    if (_originalIcon) _originalIcon->Owner().SetLocalScale(Vector3::one);
}

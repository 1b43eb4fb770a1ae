/*
 * Plays the tweens, flashes and sounds of a resource node. `RememberLook` has to run first,
 * because it collects the renderers that flash and the scales to which the animations return. A
 * hit goes through `PlayTweenAnim`, which punches the parents, may flash, and ends in
 * `PlayImpactSound`. The clips come from `_selectedImpactSounds`, which `SetRvSounds` chooses,
 * while `NodeImpacts` is shared by all nodes and limits how often they sound together. Only the
 * endless blinking is kept in `_tweens`, so `KillTweens` leaves flashes and punches alone.
 */
#include "resources/nodes/NodeFeedback.hpp"
#include "engine/Engine.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/math/Random.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Time.hpp"
#include "kernel/objects/TweenUtilities.hpp"
#include <algorithm>

namespace {
constexpr float nodeTint = 0.5f; ///< share to which flashes and blinks replace its colours
constexpr Color nodeWhite{1, 1, 1, 1};

/// Shared by all nodes, so that a swing that hits three of them sounds once.
struct NodeImpacts {
    double cooldownEnd = 0;
    float loudness = 0; ///< of the latest, where the player is
    Ref<AudioClip> lastPlayedSound;
};
}

DESCRIBE(NodeFeedback::BounceSettings) { FIELDS(strenght, elasticty, vibrato, duration, curve); }
DESCRIBE(NodeFeedback)
{
    FIELDS(_stepsParent, _meshParent, _childs, _bounceSettings, _blinkColor, _dontPunchStepsParent, impactSounds,
           step2Sounds, step3Sounds, rvImpactSounds, audioSource, mixerGroup, onBlink);
    OPERATIONS(SetBlinkTutorial, KillTweens, PlayTutorialAnimation, ShowViewTween, HideViewTween);
}

void NodeFeedback::RememberLook()
{
    // `_childScale` runs parallel to `_childs`, and `ShowSteps` uses one index for both. A second
    // call would append the scales again.
    for (const Ref<SceneObject>& child : _childs) _childScale.push_back(child->GetLocalScale());
    if (_stepsParent) _stepsParentScale = _stepsParent->GetLocalScale();
    if (!_meshParent) return;
    _meshParentScale = _meshParent->GetLocalScale();
    // Models that are inactive at this moment are left out of later flashes and blinks.
    const auto found = _meshParent->GetComponentsInChildren<ModelRenderer>(SceneObject::Search::ActiveOnly);
    _renderers.assign(found.begin(), found.end());
}

// ---- Hits

void NodeFeedback::PlayTweenAnim(bool flash)
{
    constexpr float secondsOfFlash = 0.07f;
    if (_stepsParent && !_dontPunchStepsParent) Punch(*_stepsParent, _stepsParentScale);
    if (_meshParent) Punch(*_meshParent, _meshParentScale);
    if (flash) PlayTutorialAnimation(secondsOfFlash);
    PlayImpactSound();
}

void NodeFeedback::Punch(SceneObject& parent, Vector3 scale) const
{
    Tween::KillAllOf(parent); // a punch that began in the middle of another would end at the wrong size
    parent.SetLocalScale(scale);
    // Each axis gets the same amount: a strength of -0.175 takes a scale of 1 to about 0.825 at
    // the first swing.
    Tween::PunchScale(parent, Vector3::one * _bounceSettings.strenght, _bounceSettings.duration,
                      _bounceSettings.vibrato, _bounceSettings.elasticty)
        .Ease(_bounceSettings.curve);
}

void NodeFeedback::StopExtractAnimation()
{
    PlayRedBlinkAnimation();
    PlayTweenAnim(false);
}

void NodeFeedback::PlayRedBlinkAnimation()
{
    constexpr float seconds = 0.35f;
    constexpr Color red{1, 0, 0, 1};
    // A refused hit during a red blink does not start another: if the first comes at 0 s, one at
    // 0.2 s only twitches, and one at 0.4 s blinks again.
    if (Time::Now() < _redBlinkEnd) return;
    _redBlinkEnd = Time::Now() + seconds;
    for (const Ref<Visual>& renderer : _renderers) TweenUtilities::BlinkMaterials(*renderer, nodeTint, seconds, 1, red);
}

// ---- Hints

void NodeFeedback::PlayTutorialAnimation(float time)
{
    for (const Ref<Visual>& renderer : _renderers)
        TweenUtilities::FlashMaterial(*renderer, nodeTint, time, 1, nodeWhite);
}

void NodeFeedback::SetBlinkTutorial()
{
    constexpr float seconds = 0.5f;
    // Without this, a second call would lay another endless blink over the first. If one was
    // running, listeners get false and then true.
    KillTweens();
    if (_renderers.empty()) Log::Error("Item renders is null", this);
    for (const Ref<Visual>& renderer : _renderers)
        _tweens.push_back(TweenUtilities::BlinkMaterials(*renderer, nodeTint, seconds, Tween::endless, _blinkColor));
    onBlink(true);
}

void NodeFeedback::KillTweens()
{
    // Listeners hear of an end only if something was blinking, so calling this on a quiet node is
    // silent.
    if (!_tweens.empty()) onBlink(false);
    for (Tween& tween : std::exchange(_tweens, {})) tween.Kill();
}

// ---- Coming and going

void NodeFeedback::ShowSteps()
{
    constexpr float seconds = 0.45f, secondsBetween = 0.15f;
    for (std::size_t i = 0; i < _childs.size(); ++i) {
        _childs[i]->SetActive(true);
        // The steps pop up one after another: the third one (`i` = 2) starts after 0.3 s and has
        // its full size after 0.75 s.
        Tween::Scale(*_childs[i], _childScale[i], seconds).From(0.0f).Delay(secondsBetween * float(i)).Ease(OutBounce);
    }
}

void NodeFeedback::ShowViewTween()
{
    constexpr float seconds = 0.35f;
    for (const auto& [parent, scale] : {std::pair(_meshParent, _meshParentScale), {_stepsParent, _stepsParentScale}}) {
        if (!parent) continue;
        // Stops a `HideViewTween` that is still running, which would otherwise switch the parent
        // off again when it completes. The new tween has no start value, so it grows from whatever
        // size the parent has now.
        Tween::KillAllOf(*parent);
        parent->SetActive(true);
        Tween::Scale(*parent, scale, seconds).Ease(OutBack);
    }
}

void NodeFeedback::HideViewTween()
{
    constexpr float seconds = 0.2f, delay = 0.1f;
    for (SceneObject* parent : {_meshParent.Get(), _stepsParent.Get()})
        if (parent)
            Tween::Scale(*parent, 0, seconds).Delay(delay).Ease(InSine).OnComplete([parent] {
                parent->SetActive(false);
            });
}

// ---- Sounds

void NodeFeedback::CheckStep()
{
    if (!_stepsParent && _childs.empty()) return Log::Error("Объект Steps не найден!", this);
    const auto left = std::ranges::count_if(_childs, [](auto& step) { return step->IsActive(); });
    // Three or more active steps give `impactSounds`, two give `step2Sounds`, and one or none give
    // `step3Sounds`. The result goes to `_hitSound`, where `SetRvSounds` picks it up.
    const Clips& fitting = left < 2 ? step3Sounds : left == 2 ? step2Sounds : impactSounds;
    _hitSound = fitting.empty() ? &impactSounds : &fitting;
}

void NodeFeedback::SetRvSounds(bool state)
{
    // Without clips of its own the super pickaxe falls back to the sounds for the steps that are
    // left.
    _selectedImpactSounds = state && !rvImpactSounds.empty() ? &rvImpactSounds : _hitSound;
}

void NodeFeedback::PlayImpactSound()
{
    constexpr double cooldownTime = 0.1;
    constexpr float muchLouder = 2; // a neighbour who strikes far away must not silence him
    CheckStep();
    AudioSource& source = GetSource();
    const float loudness = source.GetLoudness();
    auto& impacts = Engine::Get().Shared<NodeImpacts>();
    // During the cooldown a hit is heard only if it is more than twice as loud as the latest:
    // after a loudness of 0.25, one of 0.5 stays silent and one of 0.6 plays.
    if (Time::Now() < impacts.cooldownEnd && loudness <= impacts.loudness * muchLouder) return;
    if (_selectedImpactSounds->empty()) return Log::Warning("No impact sounds assigned.", this);

    // A copy, because the clip played last is taken out so that it does not sound twice running;
    // the authored list must stay whole.
    Clips candidates = *_selectedImpactSounds;
    std::erase(candidates, std::exchange(impacts.lastPlayedSound, nullptr));
    if (candidates.empty())
        return Log::Warning("All impact sounds have been played. Resetting last played sound.", this);
    impacts = {Time::Now() + cooldownTime, loudness, candidates[Random::Range(0, int(candidates.size()))]};
    source.PlayOneShot(impacts.lastPlayedSound.Get());
}

/// Not made before it is needed: a source costs a little in every frame.
AudioSource& NodeFeedback::GetSource()
{
    if (!audioSource) audioSource = GetComponent<AudioSource>();
    if (!audioSource) {
        audioSource = &Owner().AddComponent<AudioSource>();
        audioSource->group = mixerGroup;
        audioSource->spatialBlend = 1; // neighbours strike, too
    }
    return *audioSource;
}

// Ends the shared cooldown, so the next hit on any node can sound at once, however quiet it is.
void NodeFeedback::OnDestroyed() { Engine::Get().Shared<NodeImpacts>().cooldownEnd = 0; }

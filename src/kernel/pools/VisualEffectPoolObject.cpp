#include "kernel/pools/VisualEffectPoolObject.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/render/particles/Trail.hpp"

static constexpr float unknownLength = 5; ///< seconds that an effect without particles and trail is given

DESCRIBE(VisualEffectPoolObject) { OPERATIONS(Play, PlayImpact, SetStopActionRecycle, StopAndDestroy); }

/// What its last use has moved moves anew. The effect also gets its loop back, as its last user may have let it play
/// only once.
void VisualEffectPoolObject::OnGetFromPool()
{
    for (Animator* animator : Owner().GetComponentsInChildren<Animator>(SceneObject::Search::All))
        animator->SetGraph(animator->GetGraph().Get());
    auto* particles = GetComponent<ParticleSystem>();
    if (!particles) return;
    if (!_isLooping) _isLooping = particles->IsLooping();
    particles->SetLooping(*_isLooping);
}

void VisualEffectPoolObject::OnWake()
{
    if (auto* particles = GetComponent<ParticleSystem>())
        particles->OnEnd.Add(this, &VisualEffectPoolObject::GiveBackIfDue);
}

void VisualEffectPoolObject::Play()
{
    if (auto* particles = GetComponent<ParticleSystem>()) particles->Play();
}

void VisualEffectPoolObject::PlayImpact()
{
    Play();
    SetStopActionRecycle();
}

void VisualEffectPoolObject::SetStopActionRecycle()
{
    auto* particles = GetComponent<ParticleSystem>();
    if (!particles) return;
    particles->SetLooping(false);
    _useStopCallbackForRecycle = true;
}

void VisualEffectPoolObject::GiveBackIfDue()
{
    if (std::exchange(_useStopCallbackForRecycle, false)) Recycle();
}

void VisualEffectPoolObject::StopAndDestroy()
{
    auto* particles = GetComponent<ParticleSystem>();
    if (!particles) {
        _useStopCallbackForRecycle = true;
        const auto* trail = GetComponent<Trail>();
        return Recycle(trail ? trail->GetLifetime() : unknownLength);
    }
    if (!particles->IsPlaying()) return Recycle(); // nothing will tell of its end
    SetStopActionRecycle();
    particles->Stop();
}

/*
 * Animates the arrival of a finished building with tweens and two bursts of particles. Play sorts
 * the models into parts and props, measures the footprint, starts all tweens with their delays,
 * and schedules the end of the ceremony. Nothing runs per frame here: the delays in Settle and the
 * scheduled call in Play rest on the same authored times and must stay in step.
 */
#include "resources/sites/show/BuildCeremony.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/math/Random.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/space/Flat.hpp"
#include "resources/sites/show/BuildingPieces.hpp"

DESCRIBE(BuildCeremony)
{
    FIELDS(_firstPartAfter, _settlingTime, _dropHeight, _particlesPerMetre, _dust, _sparks, onBegun, onSettled);
    OPERATIONS(Play);
}

void BuildCeremony::Play(SceneObject* building)
{
    if (!building) return;
    const BuildingPieces pieces(*building);
    // Measured before Settle, whose tweens change the scale and place of the parts.
    const Bounds footprint = MeasureFootprint(*building, pieces);
    Settle(*building, pieces);
    EmitAround(footprint, *_dust);
    onBegun();
    // The footprint is captured by copy, because the call comes after Play has returned.
    Tween::Call(*this, _firstPartAfter + _settlingTime, [this, footprint] {
        EmitAround(footprint, *_sparks);
        onSettled();
    });
}

/// What arrives by itself. What an `Animator` moves comes together with the object that carries it, or it would take
/// the size of that moment for its own.
static std::vector<SceneObject*> FindArriving(const SceneObject& building, const std::vector<ModelRenderer*>& pieces)
{
    std::vector<SceneObject*> arriving;
    for (const ModelRenderer* piece : pieces) {
        SceneObject* whole = &piece->Owner();
        // Climbs towards the building and keeps the topmost object with an Animator. The building
        // itself is not looked at, so it is never picked for an Animator of its own.
        for (SceneObject* object = whole; object != &building; object = object->GetParent())
            if (object->GetComponent<Animator>()) whole = object;
        // Several models can share one animated object, which must be tweened only once.
        if (!std::ranges::count(arriving, whole)) arriving.push_back(whole);
    }
    return arriving;
}

/// The first part is there from the start.
void BuildCeremony::Settle(const SceneObject& building, const BuildingPieces& pieces) const
{
    constexpr float growTime = 0.2f, fallTime = 0.45f, secondsBetweenProps = 0.06f, unseen = 0.001f;
    const auto grow = [](SceneObject& piece, float delay) {
        // Completing puts the piece at its full scale, which the next line reads as its target;
        // killing would leave a size from midway.
        Tween::CompleteAllOf(piece); // the tweens of the ceremony before
        Tween::Scale(piece, piece.GetLocalScale(), growTime).From(unseen).Delay(delay).Ease(OutBack);
    };
    const std::vector<SceneObject*> parts = FindArriving(building, pieces.parts);
    const std::vector<SceneObject*> props = FindArriving(building, pieces.props);
    const float lastPart = float(parts.size()) - 1;
    for (std::size_t i = 1; i < parts.size(); ++i) {
        SceneObject& part = *parts[i];
        // Spreads the starts evenly. With the default times and 5 parts, parts 1 to 4 start at
        // 0.25, 0.43, 0.62 and 0.8 s; the last lands at 1.25 s, just when Play raises onSettled.
        const float delay = _firstPartAfter + (_settlingTime - fallTime) * InverseLerp(1, lastPart, float(i));
        grow(part, delay);
        const Vector3 place = part.GetLocalPosition();
        Tween::LocalPosition(part, place, fallTime)
            .From(place + Vector3::up * _dropHeight)
            .Delay(delay)
            .Ease(OutBounce);
    }
    for (std::size_t i = 0; i < props.size(); ++i) grow(*props[i], _settlingTime + secondsBetweenProps * float(i));
}

Bounds BuildCeremony::MeasureFootprint(SceneObject& building, const BuildingPieces& pieces)
{
    const Vector3 scale = building.GetLocalScale();
    // A building that is still growing would give bounds that are too small, so it is measured at
    // a scale of at least 1 and then put back.
    building.SetLocalScale(Max(scale, Vector3::one));
    constexpr float leastRadius = 0.6f; // metres
    Bounds footprint{building.GetPosition(), Vector3::one * leastRadius};
    for (const ModelRenderer* part : pieces.parts) footprint.Encapsulate(part->GetBounds());
    building.SetLocalScale(scale);
    footprint.center.y = building.GetPosition().y;
    return footprint;
}

void BuildCeremony::EmitAround(const Bounds& footprint, ParticleSystem& particles) const
{
    const Vector3 radii = Flat(footprint.extents);
    // The outline is that of a rectangle: radii of 2 and 1.5 m give 14 m, and with 3 particles per
    // metre 42 particles.
    const int count = int(4 * (radii.x + radii.z) * _particlesPerMetre);
    for (int i = 0; i < count; ++i) {
        const Vector3 outwards = Quaternion::AngleAxis(Random::Range(0.0f, 360.0f), Vector3::up) * Vector3::forward;
        Particle particle = particles.MakeParticle();
        // Scaling the direction by axis puts the particle on an ellipse that touches the sides of
        // the footprint.
        particle.position = footprint.center + outwards * radii;
        particle.velocity = outwards * Flat(particle.velocity).Length() + Vector3::up * particle.velocity.y;
        particles.Emit(particle);
    }
}

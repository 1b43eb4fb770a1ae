/*
 * Simulates and draws short-lived particles for one object. Each frame `OnFrame` moves the living
 * ones, then lets new ones come from the rate and, when a looping round starts again, from the
 * burst; `AddTo` hands them to the draw queue as models or soft puffs. Particles are kept in world
 * space, or in the object's space when `_movesWithObject` is set, and moving, making, bounding and
 * drawing must agree on that choice. Starting, stopping and the end test treat the systems on the
 * object and below it as one effect.
 */
#include "engine/render/particles/ParticleSystem.hpp"
#include "engine/math/Random.hpp"
#include "engine/render/DrawQueue.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/time/Time.hpp"

DESCRIBE(ParticleSystem)
{
    FIELDS(_playsByItself, _isLooping, _duration, _burst, _rate, _spread, _angle, _speed, _lifetime, _size, _pull,
           _drag, _movesWithObject, _growth, _colors, _addsLight, _hardness, _model, _spin, OnEnd);
    OPERATIONS(Play, Stop, Clear, SetLooping, SetBurst);
}

void ParticleSystem::OnEnabled()
{
    Visual::OnEnabled();
    if (_playsByItself) StartRound();
}

void ParticleSystem::OnDisabled()
{
    Visual::OnDisabled();
    _isPlaying = _isEmitting = false;
    Clear();
}

void ParticleSystem::Play()
{
    // A system that `OnEnabled` has started in this frame is skipped; otherwise its burst would
    // come twice.
    for (ParticleSystem* system : Owner().GetComponentsInChildren<ParticleSystem>(SceneObject::Search::ActiveOnly))
        if (!system->HasJustBegun()) system->StartRound();
}

void ParticleSystem::Stop()
{
    // `_isPlaying` stays set, so `OnFrame` goes on moving what is in the air and can still raise
    // `OnEnd`.
    for (ParticleSystem* system : Owner().GetComponentsInChildren<ParticleSystem>(SceneObject::Search::All))
        system->_isEmitting = false;
}

// `_roundFrame` is 0 from the start, so in frame 0 the number alone would take a system that never
// ran for a new one.
bool ParticleSystem::HasJustBegun() const { return _isEmitting && _roundFrame == Time::Frame(); }

void ParticleSystem::StartRound()
{
    _isPlaying = _isEmitting = true;
    _time = 0;
    _roundFrame = Time::Frame();
    Emit(_burst);
}

void ParticleSystem::OnFrame()
{
    if (!_isPlaying) return;
    // Moving comes before emitting, so that particles born here start at age 0 and are not moved
    // in the same frame.
    Move(Time::Delta());
    if (_isEmitting) EmitByItself(Time::Delta());
    ResizeBounds();
    if (HasWork()) return;
    const auto effect = Owner().GetComponentsInChildren<ParticleSystem>(SceneObject::Search::ActiveOnly);
    if (std::ranges::any_of(effect, &ParticleSystem::HasWork)) return;
    // Cleared before the event, so that a handler which calls `Play` or `Emit` leaves the system
    // playing.
    _isPlaying = false;
    OnEnd();
}

void ParticleSystem::Move(float seconds)
{
    const Vector3 pull = _movesWithObject ? Owner().GetRotation().Inverse() * _pull : _pull;
    for (Particle& particle : _particles) {
        particle.age += seconds;
        // The exponential makes drag independent of the frame rate: two frames of 0.01 s slow a
        // particle as much as one of 0.02 s.
        particle.velocity = (particle.velocity + pull * seconds) * std::exp(-_drag * seconds);
        particle.position += particle.velocity * seconds;
    }
    std::erase_if(_particles, [](const Particle& particle) { return particle.age >= particle.lifetime; });
}

void ParticleSystem::EmitByItself(float seconds)
{
    // Fractions are carried over: at 40 particles a second and 0.02 s a frame, 0.8 is due and none
    // comes; the next frame makes it 1.6, so one comes and 0.6 stays.
    _pending += _rate * seconds;
    const int count = int(_pending);
    _pending -= float(count);
    Emit(count);

    _time += seconds;
    if (_time < _duration) return;
    if (_isLooping)
        StartRound();
    else
        _isEmitting = false;
}

void ParticleSystem::Emit(int count)
{
    for (int i = 0; i < count; ++i) Emit(MakeParticle());
}

void ParticleSystem::Emit(const Particle& particle)
{
    _particles.push_back(particle);
    // Wakes `OnFrame`, so that particles emitted by hand also move, age and lead to `OnEnd`.
    _isPlaying = true;
}

Particle ParticleSystem::MakeParticle() const
{
    const auto within = [](Vector2 range) { return Random::Range(range.x, range.y); };
    const auto inCube = [&] { return Vector3{within({-1, 1}), within({-1, 1}), within({-1, 1})}; };

    // Choosing the cosine evenly, not the angle, spreads directions evenly over the cap of a
    // sphere. An angle of 60 gives 0.5 to 1; 180 gives the whole sphere.
    const float up = within({std::cos(_angle * degreesToRadians), 1});
    const Quaternion turn = Quaternion::AngleAxis(within({0, 360}), Vector3::up);
    const Vector3 direction = turn * Vector3{std::sqrt(1 - up * up), up, 0};
    Particle particle{.position = inCube() * _spread,
                      .velocity = direction * within(_speed),
                      .lifetime = within(_lifetime),
                      .size = within(_size),
                      .spinAxis = inCube()};
    // A free particle takes over the object's transform once, at birth. For one that moves with
    // the object, `AddTo` applies it at each drawing instead.
    if (!_movesWithObject) {
        const Matrix4& world = Owner().GetWorldMatrix();
        particle.position = world.TransformPoint(particle.position);
        particle.velocity = world.TransformDirection(particle.velocity);
        particle.size *= Owner().GetScale().x;
    }
    return particle;
}

Bounds ParticleSystem::GetLocalBounds() const
{
    const Matrix4 toObject = _movesWithObject ? Matrix4{} : Owner().GetWorldMatrix().Inverse();
    Bounds bounds;
    for (const Particle& particle : _particles)
        bounds.Encapsulate({toObject.TransformPoint(particle.position), Vector3::one * particle.size});
    return bounds;
}

void ParticleSystem::AddTo(DrawQueue& queue) const
{
    const DrawQueue::Purpose purpose = queue.GetView().purpose;
    if (purpose == DrawQueue::Purpose::GroundShade) return;
    if (purpose == DrawQueue::Purpose::Shadow && !_model) return;
    const Matrix4 toWorld = _movesWithObject ? Owner().GetWorldMatrix() : Matrix4{};
    const float scale = _movesWithObject ? Owner().GetScale().x : 1;
    const Color tint = material.GetChange().factor;
    for (const Particle& particle : _particles) {
        const float share = particle.age / particle.lifetime;
        const Vector3 position = toWorld.TransformPoint(particle.position);
        const float size = particle.size * scale * _growth.Evaluate(share);
        const Color color = particle.color * _colors.Evaluate(share) * tint;
        if (_model) {
            const Quaternion turn = Quaternion::AngleAxis(_spin * particle.age, particle.spinAxis);
            queue.Add(*_model, Matrix4::Pose(position, turn, Vector3::one * size), {.factor = color});
        } else {
            // Colour is multiplied by opacity beforehand: 0.8 at opacity 0.5 becomes 0.4. Passing
            // alpha 0 with it then adds the light without covering what is behind.
            const Color covering = color * Color{color.a, color.a, color.a};
            queue.Add(Puff{.position = position,
                           .radius = size,
                           .color = covering.WithAlpha(_addsLight ? 0 : color.a),
                           .hardness = _hardness});
        }
    }
}

#pragma once
#include "engine/render/Visual.hpp"
#include "engine/time/Curve.hpp"
#include "engine/time/Gradient.hpp"

class Model;

/// One particle. To emit a special one, change what `ParticleSystem::MakeParticle` returns and pass it to `Emit`.
struct Particle {
    Vector3 position{}, velocity{}; ///< in the world, or in the object's space when the particles move with it
    float lifetime = 1;             ///< seconds
    float size = 0.1f;              ///< radius in metres; for a model its scale
    Color color{};
    float age = 0;
    Vector3 spinAxis = Vector3::up;
};

/// Many short-lived things from one source: smoke, dust, sparks, chips. Runs without a window, too, so that the game
/// may wait for its end.
class ParticleSystem final : public Visual {
public:
    DESCRIBED(ParticleSystem);

    // These are about the whole effect: all particle systems on this object and below it.
    /// Starts the effect from the beginning. Particles in the air live on. What has begun in this very frame, as it was
    /// switched on, is left alone.
    void Play();
    /// No new particles come; those in the air live on.
    void Stop();
    /// True until the last particle of the effect is gone.
    bool IsPlaying() const { return _isPlaying; }
    SceneEvent<> OnEnd; ///< raised when the last particle of the effect is gone, and no more will come

    void Clear() { _particles.clear(); }

    /// Emits particles at once, in addition to those that come by themselves.
    void Emit(int count);
    void Emit(const Particle& particle);
    Particle MakeParticle() const;
    const std::vector<Particle>& GetParticles() const { return _particles; }

    bool IsLooping() const { return _isLooping; }
    void SetLooping(bool isLooping) { _isLooping = isLooping; }
    void SetBurst(int count) { _burst = count; }
    void SetModel(Ref<Model> model) { _model = std::move(model); }
    const Gradient& GetColors() const { return _colors; }
    void SetColors(Gradient colors) { _colors = std::move(colors); }

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnFrame() override;
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    bool HasWork() const { return _isEmitting || !_particles.empty(); }
    bool HasJustBegun() const;
    void StartRound();
    void EmitByItself(float seconds);
    void Move(float seconds);

    // Authored. A `Vector2` holds the least and the greatest value of a random number.
    bool _playsByItself = true; ///< starts whenever it is switched on
    bool _isLooping = false;
    float _duration = 1;       ///< seconds in which particles come; a looping system then starts again
    int _burst = 0;            ///< number of particles at the start of each round
    float _rate = 0;           ///< particles a second
    Vector3 _spread;           ///< half the size of the box in which they start, metres
    float _angle = 0;          ///< greatest angle between a particle's way and the object's up direction, degrees
    Vector2 _speed;            ///< metres a second
    Vector2 _lifetime{1, 1};   ///< seconds
    Vector2 _size{0.1f, 0.1f}; ///< radius in metres; for a model its scale
    Vector3 _pull;             ///< metres a second, each second; a direction of the world
    float _drag = 0;           ///< slows particles: after a second, exp(-drag) of the speed is left
    bool _movesWithObject = false;
    Curve _growth = Curve::Straight(0, 1, 1, 1); ///< multiplies a particle's size in the course of its lifetime
    Gradient _colors;                            ///< a particle's colour in the course of its lifetime
    bool _addsLight = false;                     ///< brightens what is behind instead of covering it, as sparks do
    float _hardness = 0;                         ///< 0 = fades from the middle on, 1 = a disc
    Ref<Model> _model;                           ///< drawn for each particle instead of a soft spot
    float _spin = 0;                             ///< how fast models turn, degrees a second

    std::vector<Particle> _particles;
    bool _isPlaying = false;
    bool _isEmitting = false;
    float _time = 0;               ///< seconds since this round began
    std::uint64_t _roundFrame = 0; ///< the frame in which it began
    float _pending = 0;            ///< how much of the next particle is due already, 0 to 1
};

#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/object/Component.hpp"

class ParticleSystem;
struct BuildingPieces;

/// How every building arrives: its parts drop into place from plinth to roof, dust and sparks rise around its
/// footprint, and its props spring up. It is only seen and heard.
class BuildCeremony final : public Component {
public:
    DESCRIBED(BuildCeremony);
    SceneEvent<> onBegun;
    SceneEvent<> onSettled; ///< the last part has landed

    /// The building is switched on already; it may be in the middle of popping in.
    void Play(SceneObject* building);

private:
    void Settle(const BuildingPieces& pieces) const;
    static Bounds MeasureFootprint(SceneObject& building, const BuildingPieces& pieces);
    void EmitAround(const Bounds& footprint, ParticleSystem& particles) const;

    float _firstPartAfter = 0.25f; ///< seconds, for the pop-in
    float _settlingTime = 1;       ///< seconds from then until the last part lies
    float _dropHeight = 1.6f;      ///< metres
    float _particlesPerMetre = 3;  ///< of the way around the footprint
    Ref<ParticleSystem> _dust;     ///< at the start
    Ref<ParticleSystem> _sparks;   ///< at the end
};

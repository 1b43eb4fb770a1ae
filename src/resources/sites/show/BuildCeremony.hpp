#pragma once
#include "engine/math/Bounds.hpp"
#include "engine/object/Component.hpp"

class ParticleSystem;
struct BuildingPieces;

/// How every building arrives: its parts drop into place from plinth to roof, dust and sparks rise around its
/// footprint, and its props spring up. These are only effects: the building itself does not change.
class BuildCeremony final : public Component {
public:
    DESCRIBED(BuildCeremony);
    SceneEvent<> onBegun;
    SceneEvent<> onSettled; ///< raised when the last part has landed

    /// The building must be switched on. It may still be growing to its full size.
    void Play(SceneObject* building);

private:
    void Settle(const SceneObject& building, const BuildingPieces& pieces) const;
    static Bounds MeasureFootprint(SceneObject& building, const BuildingPieces& pieces);
    void EmitAround(const Bounds& footprint, ParticleSystem& particles) const;

    float _firstPartAfter = 0.25f; ///< seconds until the first part drops; meanwhile the building appears
    float _settlingTime = 1;       ///< seconds from the first part's fall to the last part's landing
    float _dropHeight = 1.6f;      ///< metres
    float _particlesPerMetre = 3;  ///< how many rise from each metre of the building's outline
    Ref<ParticleSystem> _dust;     ///< rises when the ceremony begins
    Ref<ParticleSystem> _sparks;   ///< rise when the last part has landed
};

#include "engine/physics/Body.hpp"
#include "engine/physics/Collider.hpp"

/// Gives a body one surface while it moves and another while it stands, so that it can glide along walls and still
/// stay on slopes.
class ChangePhysicsMaterial final : public Component {
public:
    DESCRIBED(ChangePhysicsMaterial);

protected:
    void OnPhysicsStep() override
    {
        constexpr float slowest = 0.01f; // metres a second
        _collider->SetMaterial((_rg->velocity.Length() < slowest ? _idleMaterial : _movementMaterial).Get());
    }

private:
    Ref<Body> _rg;
    Ref<Collider> _collider;
    Ref<const PhysicsMaterial> _movementMaterial, _idleMaterial;
};
DESCRIBE(ChangePhysicsMaterial) { FIELDS(_rg, _collider, _movementMaterial, _idleMaterial); }

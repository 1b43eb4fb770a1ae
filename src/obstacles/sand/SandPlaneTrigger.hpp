#pragma once
#include "engine/object/Component.hpp"

class Collider;
class SandPlaneGameplay;

/// Tells the scene when sand covers this place, and when the sand is gone. Used for buried things. Finds sand by the
/// layer "Sand".
class SandPlaneTrigger final : public Component {
public:
    DESCRIBED(SandPlaneTrigger);
    enum class ShapeType : int { Sphere, Box };
    using Patches = std::vector<Ref<SandPlaneGameplay>>;

    Event<SandPlaneGameplay*> onTriggerEnter;
    Event<SandPlaneGameplay*> onTriggerExit; ///< passes null when the patch no longer exists

protected:
    void OnWake() override;
    void OnEnabled() override { _process = StartRoutine(Process()); }
    void OnFirstFrame() override;
    void OnDisabled() override { StopRoutine(_process); }

private:
    Routine Process();
    std::vector<Ref<Collider>> Overlap() const;
    Patches FindCovering() const;
    Patches FindAround() const; ///< those whose ground lies above or below this place, dug out or not

    // Authored
    bool _isStatic = true; ///< true: looks again only when the sand here has changed; false: three times a second
    ShapeType _shapeType = ShapeType::Sphere;
    float _radius = 0;
    Vector3 _size = Vector3::one;
    SceneEvent<SandPlaneGameplay*> onTriggerEngineEnter, onTriggerEngineExit;

    LayerMask _mask;
    bool _staticNeedUpdate = false;
    Patches _collisionSandPlanes;
    RoutineId _process = 0;
};
ENUM_NAMES(SandPlaneTrigger::ShapeType, Sphere, Box)

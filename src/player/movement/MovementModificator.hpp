#pragma once
#include "engine/object/Describe.hpp"

class Body;
class GroundChecker;
class MovementEngine;

/// One rule by which a `MovementEngine` moves, such as gravity. It acts in each physics step.
class MovementModificator : public Object {
public:
    void Init(MovementEngine& engine, Body& body, GroundChecker& groundChecker);
    /// May change the velocity that the body is about to get.
    virtual void PreVelocityUpdate([[maybe_unused]] Vector3& velocity) {}
    virtual void AfterVelocityUpdate() {}

protected:
    Ref<MovementEngine> _engine;
    Ref<Body> _rg;
    Ref<GroundChecker> _groundChecker;
};

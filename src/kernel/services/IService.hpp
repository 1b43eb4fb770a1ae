#pragma once
#include "engine/object/Describe.hpp"

/// A part of the game that needs no scene object of its own. It lives in a `ServiceContainer`. It may also derive from
/// the other interfaces in this file; then the container calls their functions.
class IService : public Object {};

class IServiceInit {
public:
    virtual ~IServiceInit() = default;
    /// Called when all services of the container are registered, and the services before this one are initialised.
    virtual void Init() = 0;
};

/// The container calls these functions only if the service's entry in its list sets `EnabledEvents`.
class IServiceEvents {
public:
    virtual ~IServiceEvents() = default;
    virtual void Start() {} ///< called before the first `Update`
    virtual void Update() {}
    virtual void FixedUpdate() {} ///< called every 0.02 s
    virtual void LateUpdate() {}
};

class IServiceDisable {
public:
    virtual ~IServiceDisable() = default;
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
};

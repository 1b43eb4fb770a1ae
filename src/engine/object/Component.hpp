#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Routine.hpp"
#include "engine/object/SceneEvent.hpp"

class SceneObject;

/// Behaviour of a scene object. Override the callbacks that are needed; what is not overridden costs nothing.
class Component : public Object {
public:
    static constexpr int order = 0; ///< a class may redeclare it; components with a lower order are called first
    DESCRIBED(Component);

    SceneObject& Owner() const { return *_owner; }
    /// The component's own switch, whether or not its object is active. It is on from the start.
    bool IsEnabled() const { return _isEnabled; }
    /// Whether the component is enabled and its object is active, so that its callbacks are called.
    bool IsLive() const { return _isLive; }
    void SetEnabled(bool value);
    /// Ends this component before the call returns. Its object stays.
    void DestroyNow();
    std::string DebugName() const override;

    template <class T> T* GetComponent() const;
    template <class T> T& Require() const; ///< throws when the object has none

    /// Starts a routine, which runs to its first wait inside this call. It ends when the object is switched off or
    /// destroyed.
    RoutineId StartRoutine(Routine routine);
    /// Calls `action` after so many scaled seconds, in the next frame at the earliest. `StopRoutine` cancels the call,
    /// and so does switching off the object.
    RoutineId DelayCall(float seconds, std::function<void()> action);
    /// Ends a routine or a delayed call. A routine that stops itself still runs to its next wait.
    void StopRoutine(RoutineId routine);
    void StopAllRoutines();

protected:
    virtual void OnWake() {}       ///< called once, when the object is active for the first time
    virtual void OnEnabled() {}    ///< called each time that `IsLive` becomes true
    virtual void OnFirstFrame() {} ///< called once, before the first `OnFrame`
    virtual void OnPhysicsStep() {}
    virtual void OnFrame() {}
    virtual void OnAfterFrame() {}
    virtual void OnDisabled() {}
    virtual void OnDestroyed() {} ///< only called if the component has woken before
    /// Called when the object's place, rotation or size in the world has changed. It is not called again until somebody
    /// has read the new pose.
    virtual void OnMoved() {}
    /// The object has another parent or another place among its siblings, or was switched on or off. Called at once,
    /// even for components that are not active.
    virtual void OnPlaceChanged() {}

private:
    friend class SceneObject;
    friend class Lifecycle;
    friend class Copier;

    SceneObject* _owner = nullptr;
    const TypeInfo* _type = nullptr;
    bool _isEnabled = true;
    bool _isAwake = false;
    bool _isLive = false;
    bool _isStarted = false;
    bool _isEnded = false;
};

// Included here because nearly every component uses its object.
#include "engine/object/SceneObject.hpp"

template <class T> T* Component::GetComponent() const { return _owner->GetComponent<T>(); }
template <class T> T& Component::Require() const { return _owner->Require<T>(); }

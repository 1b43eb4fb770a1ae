#pragma once
#include "engine/object/Ref.hpp"

class SceneObject;

/// A place with a spot at which somebody works: see `WorkAtPlaceCharacter`. Its functions are called several times a
/// frame, so they must be fast.
class IActorWorkPlace {
public:
    virtual ~IActorWorkPlace() = default;
    /// Tells the place who has begun to work there; none when he has stopped.
    virtual void SetActive(SceneObject* actor) = 0;
    /// Whether the place has work for its actor now.
    virtual bool InProgress() const = 0;
    /// Whether the place can take no more work.
    virtual bool IsComplete() const = 0;
    virtual bool IsBuilded() const = 0;
};

/// The driver's seat of a machine: see `BulldozerDriverWorkPlace`.
class IActorBulldozerWorkPlace : public IActorWorkPlace {
public:
    /// Whether the machine or its garage is being built or upgraded.
    virtual bool IsBuilding() const = 0;
    virtual bool IsBackward() const = 0;
    virtual bool IsUsingCrane() const = 0;
    /// What the driver watches while he works the crane; may be none.
    virtual Ref<SceneObject> HeadTarget() const = 0;
};

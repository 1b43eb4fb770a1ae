#pragma once

class SceneObject;

/// A place at whose spot somebody works: see `WorkAtPlaceCharacter`. It is asked several times a frame.
class IActorWorkPlace {
public:
    virtual ~IActorWorkPlace() = default;
    /// Who has begun to work; none when he has stopped.
    virtual void SetActive(SceneObject* actor) = 0;
    /// It produces now, so he is busy.
    virtual bool InProgress() const = 0;
    /// It can take no more work.
    virtual bool IsComplete() const = 0;
    virtual bool IsBuilded() const = 0;
};

/// The same for the seat of a machine: see `BulldozerDriverWorkPlace`.
class IActorBulldozerWorkPlace : public IActorWorkPlace {
public:
    /// The machine or its garage is being built or upgraded.
    virtual bool IsBuilding() const = 0;
    virtual bool IsBackward() const = 0;
    virtual bool IsUsingCrane() const = 0;
    /// What the driver watches while he works the crane; may be none.
    virtual SceneObject* HeadTarget() const = 0;
};

#pragma once
#include "engine/object/Component.hpp"

/// One of several animations that start together, such as a door that swings or a lamp that lights. It can undo what it
/// has changed.
class IAnimatable {
public:
    virtual ~IAnimatable() = default;
    virtual void Animate() = 0;
    virtual void ForceComplete() = 0; ///< jumps to the end
    virtual void ResetState() = 0;    ///< restores the state before the first change
};

/// Plays, completes or resets all animatables below this object together, including those that are switched off.
class AnimatablesHandler final : public Component {
public:
    DESCRIBED(AnimatablesHandler);
    Event<> OnAnimated; ///< raised by `Animate` before the animatables start

    void CollectAnimatables();
    void Animate();
    void ForceComplete() { CallAll(&IAnimatable::ForceComplete); }
    void ResetState() { CallAll(&IAnimatable::ResetState); }

protected:
    void OnWake() override { CollectAnimatables(); }

private:
    void CallAll(void (IAnimatable::*operation)());

    std::vector<Ref<IAnimatable>> _animatables;
};

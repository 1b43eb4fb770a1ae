#pragma once
#include "engine/object/Component.hpp"

/// One part of a reveal, such as a door that swings or a lamp that lights. It remembers what it has changed.
class IAnimatable {
public:
    virtual ~IAnimatable() = default;
    virtual void Animate() = 0;
    virtual void ForceComplete() = 0; ///< the end, at once
    virtual void ResetState() = 0;    ///< as it was before the first change
};

/// Plays, completes or resets all animatables below it together, also those that are switched off.
class AnimatablesHandler final : public Component {
public:
    DESCRIBED(AnimatablesHandler);
    Event<> OnAnimated; ///< by `Animate`, before any of them moves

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

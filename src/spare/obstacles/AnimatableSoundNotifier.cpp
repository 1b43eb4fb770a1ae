#include "obstacles/switches/animatables/AnimatablesHandler.hpp"
#include "sounds/UISounds.hpp"

/// Beside a handler: the sound of something being unlocked, when that begins to animate.
class AnimatableSoundNotifier final : public Component {
public:
    DESCRIBED(AnimatableSoundNotifier);

protected:
    void OnWake() override
    {
        if (auto* const handler = GetComponent<AnimatablesHandler>())
            handler->OnAnimated.Add(this, &AnimatableSoundNotifier::PlaySound);
    }

private:
    void PlaySound() { UISounds::Instance().PlayInteractableDoorUnlock(Owner().GetPosition(), _objectType); }

    AnimatableObjectType _objectType = AnimatableObjectType::Door;
};
DESCRIBE(AnimatableSoundNotifier) { FIELDS(_objectType); }

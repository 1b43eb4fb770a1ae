/*
 * One delayed call, set up at wake, switches on all the listed objects together.
 */
#include "engine/object/Component.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Tween.hpp"

/// Switches objects on some time after it has woken.
class DelayedEnable final : public Component {
public:
    DESCRIBED(DelayedEnable);

protected:
    void OnWake() override
    {
        // Unscaled, so the wait runs at the same pace while game time is slowed or stopped.
        Tween::Call(*this, _delay, [this] {
            for (const Ref<SceneObject>& object : _list)
                object ? object->SetActive(true) : Log::Error("go = null", this);
        }).Unscaled();
    }

private:
    float _delay = 0; ///< unscaled seconds
    std::vector<Ref<SceneObject>> _list;
};
DESCRIBE(DelayedEnable) { FIELDS(_delay, _list); }

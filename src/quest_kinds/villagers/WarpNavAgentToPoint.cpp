#include "engine/navigation/NavigationAgent.hpp"
#include "engine/platform/Log.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/world/KeyReferenceObject.hpp"
#include "quests/actions/GameAction.hpp"

/// Puts a villager, or anybody else who finds his way by himself, at a point.
class WarpNavAgentToPoint final : public GameAction {
public:
    DESCRIBED(WarpNavAgentToPoint);

    void OnStartAction(SceneObject&) override
    {
        if (_warpAtStart) StartWarp();
    }

    void FireAction() override
    {
        if (!_warpAtStart) StartWarp();
    }

private:
    void StartWarp()
    {
        Tween::Call(*this, _delay, [this] { Warp(); }).Unscaled();
    }

    void Warp()
    {
        constexpr float reach = 10;
        if (_useKeys) {
            _navAgent = _navAgentKey.Reference();
            _targetPoint = _targetPointKey.Reference();
        }
        if (!_navAgent) return Log::Error("No nav agent for WarpNpc game action!", this);
        if (!_targetPoint) return Log::Error("No target point for WarpNpc game action!", this);
        if (const auto ground = Navigation::NearestPoint(_targetPoint->GetPosition(), reach, {_navAgent->areas}))
            _navAgent->Warp(*ground);
        else
            Log::Error("Can`t find point on NavMesh near object: " + _targetPoint->name, _targetPoint.Get());
    }

    bool _warpAtStart = false; ///< acts when the step begins; false: when it is passed
    Ref<NavigationAgent> _navAgent;
    Ref<SceneObject> _targetPoint;
    /// Takes both from `_navAgentKey` and `_targetPointKey`, not from `_navAgent` and `_targetPoint`.
    bool _useKeys = false;
    KeyReferenceObject<NavigationAgent> _navAgentKey;
    KeyReferenceObject<SceneObject> _targetPointKey;
    float _delay = 0; ///< unscaled seconds
};
DESCRIBE(WarpNavAgentToPoint)
{
    FIELDS(_warpAtStart, _navAgent, _targetPoint, _useKeys, _navAgentKey, _targetPointKey, _delay);
}

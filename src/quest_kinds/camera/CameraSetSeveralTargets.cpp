#include "kernel/world/KeyReferenceObject.hpp"
#include "quest_kinds/camera/CameraRun.hpp"
#include "quests/actions/GameAction.hpp"
#include <algorithm>

/// The settings of `CameraSetSeveralTargets`, for the run that goes on without its step.
struct CameraRound : CameraRun {
    static Routine Run(std::shared_ptr<const CameraRound> run);

    std::vector<Ref<SceneObject>> _targets; ///< visited in this order; those that the scene lacks are skipped
    /// Seconds for each flight. They are part of the stay at the target: with a flight of 1 and a stay of 3, the camera
    /// rests there for 2.
    float _moveTime = 0;
    /// Stays at each target as long as `_lookDelayList` says, or `_lookDelay` where that list has ended.
    bool _useUniqueDelay = false;
    std::vector<float> _lookDelayList; ///< unscaled seconds
};

/// The camera visits some objects in turn; meanwhile the player stands still.
class CameraSetSeveralTargets final : public GameAction, public CameraRound {
public:
    DESCRIBED(CameraSetSeveralTargets);

    void OnStartAction(SceneObject&) override
    {
        if (_fireOnStart && !IsInstantDone()) Play();
    }
    void FireAction() override
    {
        if (!_fireOnStart && !IsInstantDone()) Play();
    }

private:
    void Play() const
    {
        const auto round = std::make_shared<CameraRound>(*this);
        if (_useKey)
            for (const auto& key : _targetKeys) round->_targets.push_back(key.Reference());
        const auto isThere = [](const Ref<SceneObject>& target) { return bool(target); };
        if (std::ranges::any_of(round->_targets, isThere)) Start(Run(round));
    }

    bool _useKey = false; ///< visits the objects of `_targetKeys` after `_targets`
    std::vector<KeyReferenceObject<SceneObject>> _targetKeys;
    bool _fireOnStart = false; ///< starts when the step begins, also after a restart; false: when it is passed
};
DESCRIBE(CameraSetSeveralTargets)
{
    FIELDS(_targets, _useKey, _targetKeys, _moveTime, _startDelay, _lookDelay, _useUniqueDelay, _lookDelayList,
           _showFrames, _hideUI, _fireOnStart, _disableInputOnStart, _hideQuestUI);
}

Routine CameraRound::Run(std::shared_ptr<const CameraRound> run)
{
    const std::shared_ptr<const CameraCutaway> taken = co_await Begin(run);
    for (std::size_t i = 0; i < run->_targets.size(); ++i) {
        if (!run->_targets[i]) continue;
        taken->Follow(run->_targets[i].Get(), run->_moveTime);
        const bool hasOwnStay = run->_useUniqueDelay && i < run->_lookDelayList.size();
        const float stay = hasOwnStay ? run->_lookDelayList[i] : run->_lookDelay;
        co_await UnscaledSeconds{stay};
    }
    taken->FollowPlayer(run->_moveTime);
    co_await UnscaledSeconds{run->_moveTime}; // the film lasts until the camera is home
}

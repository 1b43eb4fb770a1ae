/*
 * After the item is initialised, a routine notes its level, lets three frames pass and then
 * listens for upgrades. An upgrade above the last noted level looks up its settings, takes a
 * cutaway that covers input and quest panel as the flags say, and starts a wait. When the wait
 * ends, the target point, the distance and the cutaway go to the follower of the main camera.
 */
#include "camera/CameraHandler.hpp"
#include "camera/TransformFollower.hpp"
#include "engine/object/Routines.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/looks/UpgradableItem.hpp"

/// Flies the camera to an item that has reached a level in play.
class UpgradableItemCameraTween final : public Component {
public:
    DESCRIBED(UpgradableItemCameraTween);
    static constexpr int order = 9999;
    struct CameraTweenSettigs {
        bool _skipCurrentCamera = false;
        float _startDelay = 0; ///< seconds
        float _duration = 0;   ///< seconds that the camera stays
        float _distance = 0;
        Vector3 _offset;
        Ref<SceneObject> _cameraTargetOverride;
        DESCRIBED(CameraTweenSettigs);
    };

    void PlayCameraAnimation(int level)
    {
        // Repeated and lower levels end here. The level is noted before the checks below, so one
        // that was restored or skipped is not flown to by a later event either.
        if (level <= _lastPlayedLevel) return;
        _lastPlayedLevel = level;
        const CameraTweenSettigs* const settings = FindSettings(level + _levelOffset);
        const bool isRestored = _upgradableItem->LastArrival() == UpgradableItem::Arrival::Restored;
        if (isRestored || !settings || settings->_skipCurrentCamera) return;

        // Taken before the wait, so it already holds during `_startDelay`. If an earlier one is
        // still kept here, the new one is taken before that is let go.
        _taken = CameraCutaway::Take({.player = _disableInput, .questPanel = _disableQuestUI});
        // Without this an earlier wait would still end in a flight and carry off the new cutaway,
        // leaving none for the flight meant for it.
        _animation.Kill();
        _animation = Tween::Call(*this, 0.01f + settings->_startDelay, [this, settings] { Fly(*settings); });
    }

protected:
    void OnFirstFrame() override { ::StartRoutine(*this, FollowItem()); }

private:
    Routine FollowItem()
    {
        constexpr int framesForRestoring = 3;
        while (!_upgradableItem->IsInit()) co_await NextFrame{};
        // Noted before the frames pass and the listener is added: upgrades raised in between are
        // not heard and start no flight.
        _lastPlayedLevel = _upgradableItem->Level();
        for (int i = 0; i < framesForRestoring; ++i) co_await NextFrame{};
        _upgradableItem->onUpgradeAction.Add(this, &UpgradableItemCameraTween::PlayCameraAnimation);
    }

    const CameraTweenSettigs* FindSettings(int index) const
    {
        // With three entries, index 2 is the last one served from the list; index 3 gets the
        // default settings or, without `_useDefaultTween`, null, which means no flight. The
        // pointer leads into this component's own fields and is kept through the wait, so the list
        // must not change meanwhile.
        if (!_levels.empty() && index < int(_levels.size())) return &AtLevel(_levels, index);
        return _useDefaultTween ? &_defaultAnimation : nullptr;
    }

    void Fly(const CameraTweenSettigs& settings)
    {
        // The target of the level goes before the common one, and the component's own object is
        // the last resort.
        const auto& chosen = settings._cameraTargetOverride ? settings._cameraTargetOverride : _defaultCameraTarget;
        CameraHandler::GetInstance().mainCameraFollower->LookAtTween(
            {.targetPoint = (chosen ? *chosen : Owner()).GetPosition() + settings._offset,
             .distance = settings._distance,
             .lookDelay = settings._duration,
             .taken = std::exchange(_taken, nullptr)}); // a busy camera gives it back at once
    }

    Ref<SceneObject> _defaultCameraTarget; ///< none = its own object
    bool _useDefaultTween = false;         ///< for the levels beyond the list
    CameraTweenSettigs _defaultAnimation;
    bool _disableInput = true, _disableQuestUI = true; ///< until the camera is back
    std::vector<CameraTweenSettigs> _levels;           ///< by the level reached plus `_levelOffset`
    Ref<UpgradableItem> _upgradableItem;
    int _levelOffset = 0;

    Tween _animation;                            ///< the wait before a flight
    std::shared_ptr<const CameraCutaway> _taken; ///< during that
    int _lastPlayedLevel = 0;
};

DESCRIBE(UpgradableItemCameraTween::CameraTweenSettigs)
{
    FIELDS(_skipCurrentCamera, _startDelay, _duration, _distance, _offset, _cameraTargetOverride);
}
DESCRIBE(UpgradableItemCameraTween)
{
    FIELDS(_defaultCameraTarget, _useDefaultTween, _defaultAnimation, _disableInput, _disableQuestUI, _levels,
           _upgradableItem, _levelOffset);
}

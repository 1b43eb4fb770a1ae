#pragma once
#include "engine/object/Event.hpp"
#include "kernel/services/PopupQueueElement.hpp"

class Camera;
class CutsceneFrameTransition;
class TransformFollower;
class UIGame;
class UIQuestInfo;
class UIWindows;
class UserInput;

/// What the player goes without while he is shown something. Whoever shows it holds this, such as a flight of the
/// camera: all of it comes back when this ends, however that comes. What two have taken stays away until both have
/// ended.
class CameraCutaway final : public Object {
public:
    struct Parts {
        bool player = false;  ///< he stands still
        bool camera = false;  ///< only those who hold it say whom it follows; ends what it was showing
        bool windows = false; ///< those that he has open step aside; for the black bars they always do
        bool hud = false;     ///< popups wait, too
        bool questPanel = false;
        bool frames = false;              ///< the black bars are shown
        bool areFramesSudden = false;     ///< they do not slide in
        float shadowDistance = 0;         ///< metres from the camera in which things throw shadows; 0 = as usual
        Ref<const SceneObject> step = {}; ///< for whose action popups wait in any case, no longer than it lives
        bool isBeforeLook = false;        ///< only for the wait until a look begins
    };
    static std::shared_ptr<const CameraCutaway> Take(const Parts& parts);
    /// For a look that does not give everything back: this ends with the next look that ends.
    static void LeaveToNext(std::shared_ptr<const CameraCutaway> rest);
    /// For looks that the player can do without: calls it as soon as nobody holds the camera but a hint, which it
    /// ends. `owner`: what the wait ends with.
    static void WhenCameraIsFree(const Object& owner, const std::function<void()>& look);

    /// Whether a cutscene has the camera, such as his arrival: looks of the story wait for its end.
    static bool IsCutsceneOn();
    /// Whether he is shown something, or will be in some seconds: who leaves the scene waits for its end.
    static bool IsLookDue();

    static inline Event<bool> OnHudHidden; ///< with false when it comes back

    explicit CameraCutaway(const Parts& parts);
    ~CameraCutaway() override;

    // The camera, if this has it. It gets there in `flightTime` seconds; without one it drifts there.
    void Follow(SceneObject* target, std::optional<float> flightTime = {}) const;
    /// For those who bring it home before this ends.
    void FollowPlayer(std::optional<float> flightTime = {}) const;

private:
    void TakeCamera();
    void TakeShadows();
    static void ShowShadows(float usualDistance);
    void GiveBack();
    template <class T> bool IsTakenByOthers(const Ref<T> CameraCutaway::*thing) const;

    Ref<UserInput> _input;
    Ref<TransformFollower> _camera;
    Ref<UIWindows> _windows;
    Ref<UIQuestInfo> _questPanel; ///< counts for itself who hides it
    Ref<CutsceneFrameTransition> _frames;
    Ref<UIGame> _hud;
    Ref<Camera> _shadows;
    const float _shadowDistance;
    float _usualShadowDistance = 0;
    std::optional<PopupQueueElementTag> _tag;
    const bool _isBeforeLook;
};

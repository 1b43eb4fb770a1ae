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

/// Takes things like the controls, the camera or the HUD from the player while he is shown something. He gets them back
/// when this object ends. If several such objects took the same thing, he gets it back when all have ended.
class CameraCutaway final : public Object {
public:
    struct Parts {
        bool player = false;  ///< keeps the player where he stands
        bool camera = false;  ///< takes the camera from all others, so that only this object can move it
        bool windows = false; ///< moves the player's open windows out of view; `frames` does so, too
        bool hud = false;     ///< hides the HUD, and makes popups wait
        bool questPanel = false;
        bool frames = false;          ///< shows the black bars
        bool areFramesSudden = false; ///< shows the bars at once, so that they don't slide in
        float shadowDistance = 0;     ///< how far from the camera things throw shadows, in metres; 0 = as usual
        /// The quest step that shows the player something. With it, popups wait even if the HUD stays in view.
        Ref<const SceneObject> step = {};
        /// Keeps the player in the scene: the map button does nothing, the bike waits, and so do popups. What he must
        /// not miss takes this already in the seconds before the camera leaves him.
        bool wayOut = false;
    };
    static std::shared_ptr<const CameraCutaway> Take(const Parts& parts);
    /// For a film in several pieces, such as two places that he is shown in a row. What `rest` has taken, such as the
    /// HUD, stays away between the pieces and comes back after the next one.
    static void LeaveToNext(std::shared_ptr<const CameraCutaway> rest);
    /// Ends a hint that has the camera, waits until nobody else has taken the camera or is flying it, and then calls
    /// `look`. If `owner` ends first, `look` is never called.
    static void WhenCameraIsFree(const Object& owner, const std::function<void()>& look);

    /// Whether the camera is with the player and stays there: nobody is showing him anything, not even a hint, and he
    /// is not leaving the scene.
    static bool IsCameraFree();
    /// Whether a cutscene has the camera, such as the player's arrival. Code that wants to show the player something
    /// waits until this is false.
    static bool IsCutsceneOn();
    static bool IsWayOutTaken(); ///< see `Parts::wayOut`

    static inline Event<bool> OnHudHidden; ///< raised with true when the HUD is hidden, with false when it is back

    explicit CameraCutaway(const Parts& parts);
    ~CameraCutaway() override;

    // Both only work if this object has taken the camera. `flightTime`: seconds until the camera arrives; without it
    // the camera drifts there.
    void Follow(SceneObject* target, std::optional<float> flightTime = {}) const;
    /// Sends the camera back to the player. Nobody else can move it until this object ends.
    void FollowPlayer(std::optional<float> flightTime = {}) const;

private:
    void TakeCamera();
    void TakeShadows();
    static void ShowShadows(float usualDistance);
    void GiveBack();
    template <class T> bool IsTakenByOthers(const Ref<T> CameraCutaway::* thing) const;

    Ref<UserInput> _input;
    Ref<TransformFollower> _camera;
    Ref<UIWindows> _windows;
    Ref<UIQuestInfo> _questPanel; ///< counts by itself how many objects hide it, so `IsTakenByOthers` is not needed
    Ref<CutsceneFrameTransition> _frames;
    Ref<UIGame> _hud;
    Ref<Camera> _shadows;
    const float _shadowDistance;
    float _usualShadowDistance = 0;
    std::optional<PopupQueueElementTag> _tag;
    const bool _wayOut;
};

#pragma once
#include "engine/object/Event.hpp"
#include "kernel/services/PopupQueueElement.hpp"

class CutsceneFrameTransition;
class UIGame;
class UIQuestInfo;
class UserInput;

/// What the player goes without while he is shown something. Whoever shows it holds this, such as a flight of the
/// camera: all of it comes back when this ends, however that comes. What two have taken stays away until both have
/// ended.
class CameraCutaway final : public Object {
public:
    struct Parts {
        bool player = false; ///< he stands still
        bool hud = false;    ///< popups wait, too
        bool questPanel = false;
        bool frames = false;              ///< the black bars are shown
        bool areFramesSudden = false;     ///< they do not slide in
        Ref<const SceneObject> step = {}; ///< for whose action popups wait in any case, no longer than it lives
        bool isBeforeLook = false;        ///< only for the wait until a look begins
    };
    static std::shared_ptr<const CameraCutaway> Take(const Parts& parts);
    /// For a look that does not give everything back: this ends with the next look that ends.
    static void LeaveToNext(std::shared_ptr<const CameraCutaway> rest);

    static inline Event<bool> OnHudHidden; ///< with false when it comes back

    explicit CameraCutaway(const Parts& parts);
    ~CameraCutaway() override;

private:
    void GiveBack();
    template <class T> bool IsTakenByOthers(const Ref<T> CameraCutaway::*thing) const;

    Ref<UserInput> _input;
    Ref<UIQuestInfo> _questPanel; ///< counts for itself who hides it
    Ref<CutsceneFrameTransition> _frames;
    Ref<UIGame> _hud;
    std::optional<PopupQueueElementTag> _tag;
    const bool _isBeforeLook;
};

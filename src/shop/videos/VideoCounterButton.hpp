#pragma once
#include "shop/videos/VideoCountGroupService.hpp"

class ButtonAccessController;
class SceneObject;
class Text;

/// What all buttons share that a video group limits: they say how many uses are left, or how long the player must wait.
/// Their classes list these members among their own.
class VideoCounterButton {
public:
    using GroupType = VideoCountGroupService::GroupType;

    bool IsButtonInteractable() const;

protected:
    /// Shows only the face with this index; none when there is no such face.
    static void ShowFace(const std::vector<Ref<SceneObject>>& faces, int index);

    bool HasCounter() const { return _groupInstance && _groupInstance->WatchedCountMax() > 0; }
    bool IsUsable() const; ///< for a video or as a VIP, not for gems
    bool IsVipUse() const; ///< the next use needs no video
    int UsesLeft() const;  ///< for reports: without the further videos of a VIP, and perhaps negative
    void CountUse() const;

    void ShowUses(bool isUsable);
    void ShowWithoutCounter();
    /// Keeps the player from a second press until the answer has come.
    void ShowBusy() { SetActiveState(false, false); }
    void ShowTimeLeft() const; ///< each frame

    Ref<ButtonAccessController> _accessController;
    Ref<SceneObject> _counterPanel; ///< holds both texts
    Ref<Text> _counterText, _timeText;

    Ref<VideoCountGroupService::CountGroup> _groupInstance;
    bool _activeState = true;

private:
    void SetActiveState(bool state, bool showsTime);
    void UpdateCounter() const;
};

#pragma once
#include "shop/videos/VideoCountGroupService.hpp"

class ButtonAccessController;
class SceneObject;
class Text;

/// Base of the buttons that the player can use only a few times before he has to wait: see `VideoCountGroupService`.
/// They show how many uses are left, or how long the player must wait. Derived classes list the members of this class
/// in their own `DESCRIBE`.
class VideoCounterButton {
public:
    using GroupType = VideoCountGroupService::GroupType;

    bool IsButtonInteractable() const;

protected:
    /// `faces`: the looks of the button. Shows only the look with this index, or none if there is no such look.
    static void ShowFace(const std::vector<Ref<SceneObject>>& faces, int index);

    bool HasCounter() const { return _groupInstance && _groupInstance->WatchedCountMax() > 0; }
    bool IsUsable() const; ///< whether the player can use it now without paying gems
    bool IsVipUse() const; ///< whether the player is a VIP whose next use needs no video
    int UsesLeft() const;  ///< does not count the extra videos of a VIP; can be negative
    void CountUse() const;

    void ShowUses(bool isUsable);
    void ShowWithoutCounter();
    /// Disables the button while the video runs.
    void ShowBusy();
    void ShowTimeLeft() const; ///< call this in each frame

    Ref<ButtonAccessController> _accessController;
    Ref<SceneObject> _counterPanel; ///< holds `_counterText` and `_timeText`
    Ref<Text> _counterText, _timeText;

    Ref<VideoCountGroupService::CountGroup> _groupInstance;
    bool _activeState = true;

private:
    void SetActiveState(bool state, bool showsTime);
    void UpdateCounter() const;
};

#pragma once
#include "engine/time/Sequence.hpp"
#include "ui/popups/LockMessage.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Opens and closes the board of a panel: the part that the player sees. With `_useDynamicPos`, the open board moves
/// with the camera.
class UpgradePanel::Opening {
public:
    explicit Opening(const UpgradePanel& panel) : _panel(panel) {}
    Event<> onShow, onHideStart, onHide;

    void SetUp();         ///< to be called before the board is moved or scaled
    void RememberPlace(); ///< notes where the board stands when it is not at the camera
    void LetFollow() { _isReadyToFollow = true; }

    void Show(bool instant);
    void ShowDelay(float delay);
    void Hide();
    void HideCollapsedState();
    void InstantHide();
    void InstantHideIfLeft(); ///< closes the board at once if the player has walked off
    void HideFromBusyCamera();
    void End(); ///< takes a board along that hangs at the camera
    /// After a level-up: closes the board, calls `change`, and opens the board again.
    void Bounce(std::function<void()> change);

    bool IsShow() const { return _isShow; }

private:
    bool MayOpen() const;
    /// Whether the board stays closed for now, so that the player can look at the new level of a panel nearby.
    bool LeavesTheMoment() const;
    bool IsPlayerElsewhere() const;
    void NoteAbsence();
    bool MayClose() const;
    void ScaleAway();
    void HangAtCamera();
    void ReturnFromCamera();
    void ShowLockMessage();

    const UpgradePanel& _panel;
    bool _isShow = true;
    bool _isHeldOpen = false;
    bool _isReadyToFollow = false;
    bool _waitsForNextVisit = false; ///< the board stays closed until the player has been out of reach
    double _lastAbsence = 0;         ///< the time at which the player was last out of reach
    Vector3 _openScale = Vector3::one, _place;
    Ref<SceneObject> _home; ///< the board's parent while the board is not at the camera
    Tween _scaling;
    Sequence _bounce;
    LockMessage _lockMessage;
};

#pragma once
#include "engine/time/Sequence.hpp"
#include "ui/popups/LockMessage.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// Opens the board of a panel and closes it. With `_useDynamicPos` the open board hangs before the camera.
class UpgradePanel::Opening {
public:
    explicit Opening(const UpgradePanel& panel) : _panel(panel) {}
    Event<> onShow, onHideStart, onHide;

    void SetUp();         ///< while the board stands as it is authored
    void RememberPlace(); ///< where it is shown to somebody far away
    void LetFollow() { _isReadyToFollow = true; }

    void Show(bool instant);
    void ShowDelay(float delay);
    void Hide();
    void HideCollapsedState();
    void InstantHide();
    void InstantHideIfLeft(); ///< when he has walked off
    void HideFromBusyCamera();
    /// After a level-up it shrinks, calls `change` while nobody sees it, and opens again.
    void Bounce(std::function<void()> change);

    bool IsShow() const { return _isShow; }

private:
    bool MayOpen() const;
    bool LeavesTheMoment() const; ///< to the level that he has just got somewhere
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
    bool _waitsForNextVisit = false; ///< it stays closed until the player has been elsewhere
    double _lastAbsence = 0;         ///< the moment at which he was last elsewhere
    Vector3 _openScale = Vector3::one, _place;
    Ref<SceneObject> _home; ///< the board's parent while it does not hang at the camera
    Tween _scaling;
    Sequence _bounce;
    LockMessage _lockMessage;
};

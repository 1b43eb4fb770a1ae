#pragma once

#include "engine/object/Component.hpp"
#include "engine/object/SceneEvent.hpp"
#include "player/interaction/PlayerStop.hpp"

class PlayerRoot;
class UIElement;
class UIGame;

/// Shows something while the player is near this object and the HUD is visible.
class ShowComponent final : public Component {
public:
    DESCRIBED(ShowComponent);

    float PlayerDistance() const { return _playerDistance; }
    void SetPlayerDistance(float distance) { _playerDistance = distance; }
    bool IsShow() const { return _isShow; }

    /// Hides what is shown, until `Enable` is called.
    void HideAndDisable();
    void Enable() { SetEnabled(true); }

protected:
    void OnWake() override;
    void OnFirstFrame() override;
    void OnAfterFrame() override;

private:
    void SetShown(bool isShown);

    float _playerDistance = 2; ///< metres
    float _afterStanding = 0;  ///< seconds that he must first stand still
    Ref<UIElement> _uiElement; ///< may be missing
    SceneEvent<> _onShow, _onHide;

    Ref<UIGame> _uiGame;
    Ref<PlayerRoot> _playerRoot;
    PlayerStop _stop;
    bool _isShow = false;
};

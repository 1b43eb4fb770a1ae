#pragma once
#include "upgrades/LevelHolder.hpp"

class Animator;
class CameraCutaway;
class GameActionOnCustomCall;

/// A terminal that lets a ramp down for good. Once the panel is paid, the player is led to the terminal and works it
/// for 11.6 s. The animators of terminal, ramp and tube have the state "action". The terminal's animator is the first
/// one below this object.
class RampTerminal final : public LevelHolder {
public:
    DESCRIBED(RampTerminal);

    void UpLevel() { RampDown(false); }
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override { RampDown(false); }

protected:
    void OnFirstFrame() override;
    void OnDisabled() override;

private:
    void Load();
    void RampDown(bool immediately);
    Routine Operate();
    void TakeControl();
    void GiveControlBack();

    std::string _key = "RAMP"; ///< the panel shows this name
    Ref<Sprite> _icon;
    Ref<SceneObject> _circle;           ///< marks the place until the panel is paid
    Ref<Animator> _rampAnimator;        ///< besides "action", it needs the state "down", in which the ramp lies
    Ref<Animator> _tubeAnimator;        ///< may be missing
    Ref<SceneObject> _navmeshObstracle; ///< blocks the way while the ramp is up
    Ref<SceneObject> _navmeshRoad;      ///< switched off in the first frame; may be missing
    Ref<SceneObject> _playerAnimPoint;  ///< the player stands here while he works the terminal
    Ref<GameActionOnCustomCall> _actionOnCustomCall; ///< runs as the ramp begins to fall
    bool _hideQuestsUi = true;

    // Set only while the player works the terminal
    Ref<SceneObject> _player;
    std::shared_ptr<const CameraCutaway> _taken;
};

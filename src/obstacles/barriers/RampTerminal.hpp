#pragma once
#include "upgrades/LevelHolder.hpp"

class Animator;
class CameraCutaway;
class GameActionOnCustomCall;

/// Lets a ramp down for good. Once its panel is paid the player is taken to it and works it, for 11.6 s. The first
/// animator below it is its own; all three have the state "action".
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

    std::string _key = "RAMP"; ///< on the panel
    Ref<Sprite> _icon;
    Ref<SceneObject> _circle;                        ///< marks the place until it is paid
    Ref<Animator> _rampAnimator;                     ///< also has the state "down"
    Ref<Animator> _tubeAnimator;                     ///< may be missing
    Ref<SceneObject> _navmeshObstracle;              ///< blocks the way while the ramp is up
    Ref<SceneObject> _navmeshRoad;                   ///< is switched off at the start; may be missing
    Ref<SceneObject> _playerAnimPoint;               ///< where he stands
    Ref<GameActionOnCustomCall> _actionOnCustomCall; ///< runs as the ramp begins to fall
    bool _hideQuestsUi = true;

    // Only while it has control of him
    Ref<SceneObject> _player;
    std::shared_ptr<const CameraCutaway> _taken;
};

#pragma once
#include "upgrades/LevelHolder.hpp"

class AnimatedEdges;
class Animator;
class AudioSource;
class Building;

/// A door that opens for good once its panel is paid. Until then it blocks the way, even while the panel is switched
/// off.
class Door final : public LevelHolder {
public:
    DESCRIBED(Door);
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

protected:
    void OnFirstFrame() override;

private:
    void OpenDoorAnimation();

    /// The panel shows the name and icon of this building; without a building, `_label` and `_icon`.
    Ref<Building> _building;
    std::string _label;
    Ref<Sprite> _icon;
    Ref<SceneObject> _pivot;     ///< turns when the door opens; the first collider on it or below it blocks the way
    Ref<AnimatedEdges> _edges;   ///< may be missing, like the animator and the sound
    Ref<Animator> _animation;    ///< has the states "OpenDoor" and "Opened"
    Ref<AudioSource> _openSound; ///< plays when the panel is paid, and when a save with the open door is loaded
};

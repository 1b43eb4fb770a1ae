#pragma once
#include "upgrades/LevelHolder.hpp"

class AnimatedEdges;
class Animator;
class AudioSource;
class Building;

/// A door that opens for good once its panel is paid. It stands there from the start, also while the panel is off.
class Door final : public LevelHolder {
public:
    DESCRIBED(Door);
    std::vector<LevelInfo> GetLevelsInfo() const override;
    void OnUpgrade() override;

protected:
    void OnFirstFrame() override;

private:
    void OpenDoorAnimation();

    Ref<Building> _building; ///< gives the panel its name and icon; none = the next two do
    std::string _label;
    Ref<Sprite> _icon;
    Ref<SceneObject> _pivot;     ///< the first collider on it or below blocks the way
    Ref<AnimatedEdges> _edges;   ///< may be missing, as may all below
    Ref<Animator> _animation;    ///< has the states "OpenDoor" and "Opened"
    Ref<AudioSource> _openSound; ///< also at each start
};

#pragma once
#include "engine/object/Component.hpp"

class Animator;

/// Shows the steps of the bike's repair. Step 0 is the construction of the workshop.
class BikeAnimations final : public Component {
public:
    DESCRIBED(BikeAnimations);
    struct SceneObjectData {
        Ref<SceneObject> go;
        bool onlyNotInstant = false; ///< skips this object when the step is replayed at the start of the game
        float delayDestroy = 0;      ///< seconds until the object is destroyed; 0 = never
        DESCRIBED(SceneObjectData);
    };
    struct Level {
        /// Animator states: `animationKey` plays when the step is reached, `animationInstantKey` at later starts of the
        /// game.
        std::string animationKey, animationInstantKey;
        std::vector<SceneObjectData> enableGoData, disableGoData;
        SceneEvent<> onAction;
        DESCRIBED(Level);
    };

    /// Plays the next step; does nothing after the last one.
    void UpLevelAnimation(bool instant);

private:
    static void Switch(const std::vector<SceneObjectData>& objects, bool isActive, bool instant);

    Ref<Animator> _animator;
    std::vector<Level> _levels;

    std::size_t _level = 0;
};

#pragma once
#include "engine/object/Component.hpp"

class Animator;

/// What is seen at each step of the bike's repair. Step 0 is its workshop being built.
class BikeAnimations final : public Component {
public:
    DESCRIBED(BikeAnimations);
    struct SceneObjectData {
        Ref<SceneObject> go;
        bool onlyNotInstant = false; ///< a start leaves it alone
        float delayDestroy = 0;      ///< seconds; 0 = it stays
        DESCRIBED(SceneObjectData);
    };
    struct Level {
        std::string animationKey, animationInstantKey; ///< states: in play, and at a start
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

#pragma once
#include "engine/object/Component.hpp"

struct BulldozerBoomMove;

/// In a model of the bulldozer: a boom of three parts that turns, with a magnet on a rope.
class BulldozerCraneController final : public Component {
public:
    DESCRIBED(BulldozerCraneController);

    /// Moves the crane through all steps, and back to how it stood. The list must outlast it.
    Routine MoveCrane(const std::vector<BulldozerBoomMove>* steps);
    SceneObject* HeadTarget() const { return _magnetHeadTarget.Get(); }

private:
    /// Starts the motions of a step, and gives the seconds until the last one has ended.
    float StartMotions(const BulldozerBoomMove& step) const;
    void Rotate(Vector2 angles, float seconds) const;

    Ref<SceneObject> _rotatePart, _firstPart, _secondPart, _thirdPart, _magnet, _magnetRope;
    Ref<SceneObject> _magnetHeadTarget; ///< what the driver watches
};

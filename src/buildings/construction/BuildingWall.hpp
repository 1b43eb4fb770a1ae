#pragma once
#include "engine/object/Component.hpp"
#include <optional>

class Animator;
class FxServiceSpawn;

/// One piece of the fence around a building site. It may have a decoration: a sign, or a tool at work.
class BuildingWall final : public Component {
public:
    DESCRIBED(BuildingWall);
    enum class TypeDecoration : int { None, Tape, Hammer, RoadSign, SignYellow, Wood, Saw };

    TypeDecoration GetTypeDecoration() const { return _typeDecoration; }
    /// Chooses the decoration, which appears when the piece has risen.
    void SetDecorationType(TypeDecoration type);
    /// Shows the chosen decoration now, and no other.
    void OnChangeDecoration();

    void Play();           ///< lets the piece rise
    bool PlayDecoration(); ///< returns false if the piece has no decoration
    /// Lets the piece sink. Then it waits, unseen, for the next `Play`, or is destroyed.
    void Stop(bool waits);

protected:
    void OnWake() override;

private:
    void PutAway();

    bool _hitFx = true;
    TypeDecoration _typeDecoration = TypeDecoration::None;
    Ref<Animator> _animation;         ///< plays the piece's rise when switched on
    Ref<SceneObject> _disablePreview; ///< hidden when the piece wakes; may be missing, like the members below
    Ref<FxServiceSpawn> _fxServiceSpawn;
    Ref<SceneObject> _tape, _hammer, _roadSign, _signYellow, _wood, _saw;

    Ref<SceneObject> _targetAnimation;
    std::optional<Vector3> _place; ///< where it stood before it sank
};
ENUM_NAMES(BuildingWall::TypeDecoration, None, Tape, Hammer, RoadSign, SignYellow, Wood, Saw)

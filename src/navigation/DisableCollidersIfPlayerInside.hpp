#pragma once
#include "engine/object/Component.hpp"

class Collider;

/// What appears around the player does not push him away: it becomes solid only once he has walked out of it.
class DisableCollidersIfPlayerInside final : public Component {
public:
    DESCRIBED(DisableCollidersIfPlayerInside);
    static constexpr int order = 1;
    using Colliders = std::vector<Ref<Collider>>;

    /// Checks all solid colliders below it, also those that are switched off. Ignored while a check runs.
    void StartCheck();

    /// Triggers push nobody, and must not become walls.
    static Colliders FindSolidColliders(const SceneObject& object, SceneObject::Search search);
    /// Makes the colliders triggers until the player stands in none of them.
    static Routine LetPlayerOut(Colliders colliders);

protected:
    void OnWake() override;

private:
    Routine Check();

    bool _isComplete = false; ///< a check runs
};

#pragma once
#include "engine/object/Component.hpp"

class Collider;

/// Keeps an object that appears around the player from pushing him away: it becomes solid once he has walked out of it.
class DisableCollidersIfPlayerInside final : public Component {
public:
    DESCRIBED(DisableCollidersIfPlayerInside);
    static constexpr int order = 1;
    using Colliders = std::vector<Ref<Collider>>;

    /// Lets the player walk out of all that is solid below this object. Does nothing while he is still on his way out.
    void StartCheck();

    /// Leaves triggers out: they push nobody, and must not become solid later.
    static Colliders FindSolidColliders(const SceneObject& object, SceneObject::Search search);
    /// Makes the colliders triggers until the player stands in none of them.
    static Routine LetPlayerOut(Colliders colliders);

protected:
    void OnWake() override;

private:
    Routine Check();

    bool _isComplete = false; ///< true while a check runs, despite the name
};

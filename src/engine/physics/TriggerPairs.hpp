#pragma once
#include "engine/object/Ref.hpp"
#include <map>
#include <vector>

class Collider;
class ITriggerListener;
class PhysicsWorld;
class SceneObject;
struct PlacedCollider;

/// Knows which colliders are in which triggers, and tells the listeners of both sides.
class TriggerPairs {
public:
    /// Checks the changed colliders against all others near them, and tells the listeners who has come, stayed or left.
    void Check(PhysicsWorld& world, const std::vector<PlacedCollider*>& changed);
    /// For a collider that is being switched off: tells the listeners at once that it has left.
    void Forget(PlacedCollider& gone);

private:
    struct Pair {
        PlacedCollider *first, *second; ///< `first` has the lower `PlacedCollider::number`
        bool operator<(const Pair& other) const;
        bool operator==(const Pair& other) const = default;
    };
    using Notice = void (ITriggerListener::*)(Collider&);
    /// The listeners on each object, found once for all pairs of a step: the search is slow, and the player is in many
    /// triggers at once.
    using Listeners = std::map<const SceneObject*, std::vector<Ref<ITriggerListener>>>;
    static void Tell(const Pair& pair, Notice notice, Listeners& known);
    static void Tell(const PlacedCollider& listener, Collider& other, Notice notice, Listeners& known);

    std::vector<Pair> _pairs; ///< sorted
};

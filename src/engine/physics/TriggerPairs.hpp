#pragma once
#include <vector>

class Collider;
class ITriggerListener;
class PhysicsWorld;
struct PlacedCollider;

/// Knows who is in which trigger, and tells the listeners of both.
class TriggerPairs {
public:
    /// Looks again at the pairs of those that have changed, and tells all news of this physics step.
    void Check(PhysicsWorld& world, const std::vector<PlacedCollider*>& changed);
    /// The collider is gone: raises its exits at once.
    void Forget(PlacedCollider& gone);

private:
    struct Pair {
        PlacedCollider *first, *second; ///< by number
        bool operator<(const Pair& other) const;
        bool operator==(const Pair& other) const = default;
    };
    using Notice = void (ITriggerListener::*)(Collider&);
    static void Tell(const Pair& pair, Notice notice);
    static void Tell(const PlacedCollider& listener, Collider& other, Notice notice);

    std::vector<Pair> _pairs; ///< sorted
};

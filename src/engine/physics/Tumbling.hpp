#pragma once
#include <cstdint>
#include <map>
#include <memory>
#include <vector>

class PhysicsWorld;
class btTransform;
struct PlacedBody;
struct PlacedCollider;

/// Moves the bodies that may turn: things that fall, roll and tumble over. The Bullet library moves them in a world of
/// its own, which holds only these bodies and what is near them.
class Tumbling {
public:
    Tumbling();
    ~Tumbling();

    /// Does one physics step. Skips bodies that may not turn.
    void Step(const std::vector<PlacedBody*>& bodies, PhysicsWorld& world);
    static bool Concerns(const PlacedBody& placed);

private:
    struct Space;
    struct Solid;
    struct Hold;

    void Enter(PlacedBody& placed, PhysicsWorld& world);
    std::vector<std::unique_ptr<Hold>> MakeHolds(const std::vector<PlacedBody*>& tumbling);
    void Leave(PlacedBody& placed);
    Solid& Require(std::uint64_t id, const std::vector<PlacedCollider*>& parts, const btTransform& place, bool tumbles);

    std::unique_ptr<Space> _space;                           ///< none until something tumbles
    std::map<std::uint64_t, std::unique_ptr<Solid>> _solids; ///< the key is the id of the body or collider
    std::size_t _holdCount = 0;                              ///< number of `CharacterJoint`s at work in the last step
};

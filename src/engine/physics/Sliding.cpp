#include "engine/physics/Sliding.hpp"
#include "engine/math/Interpolation.hpp"
#include "engine/physics/Body.hpp"
#include "engine/physics/LayerPairs.hpp"
#include "engine/physics/PhysicsWorld.hpp"
#include "engine/time/Time.hpp"

namespace {

constexpr float slop = 1e-4f;       ///< metres that a body may stand in others
constexpr float longestLeg = 0.25f; ///< metres; who moves faster might pass through something thin
constexpr int maxPushes = 8;        ///< in one leg
constexpr float steepest = 0.5f;    ///< height of the normal of the steepest slope that is climbed: 60 degrees

/// A part of the body and something solid that it may bump into.
struct Meeting {
    const Shape& own;
    const Shape& other;
    float friction;
    float borne = 0; ///< metres that it may stand in that

    std::optional<Shape::Contact> FindContact(Vector3 moved) const
    {
        Shape shape = own;
        shape.center += moved;
        if (!shape.GetBounds().Intersects(other.GetBounds())) return {};
        return shape.FindContact(other);
    }
};

struct Bump {
    float depth = slop;
    Vector3 normal; ///< as far as the body may follow it
    float friction = 0;
};

std::vector<Meeting> FindMeetings(const PlacedBody& placed, float distance, PhysicsWorld& world)
{
    std::vector<Meeting> meetings;
    for (const PlacedCollider* own : placed.colliders) {
        if (own->collider.IsTrigger()) continue;
        Bounds reach = own->shape.GetBounds();
        reach.extents += Vector3::one * distance;
        for (const PlacedCollider* other : world.FindNear(reach))
            if (!other->collider.IsTrigger() && other->body != &placed &&
                LayerPairs::Get().Meet(own->collider, other->collider))
                meetings.push_back(
                    {own->shape, other->shape, own->collider.GetFriction() * other->collider.GetFriction()});
    }
    return meetings;
}

Bump FindDeepestBump(const Body& body, const std::vector<Meeting>& meetings, Vector3 moved)
{
    Bump deepest;
    for (const Meeting& meeting : meetings) {
        const auto contact = meeting.FindContact(moved);
        if (!contact || contact->depth - meeting.borne <= deepest.depth) continue;
        Vector3 normal = body.WithoutFrozen(contact->normal);
        if (normal.y > 0 && normal.y < steepest) normal.y = 0; // or it would run up round stones and fly off them
        if (normal.SquaredLength() > 0.01f) deepest = {contact->depth - meeting.borne, normal, meeting.friction};
    }
    return deepest;
}

/// Both places count from where the object stands. None when it would stand in something.
std::optional<Vector3> TryLeg(Body& body, const std::vector<Meeting>& meetings, Vector3 from, float seconds)
{
    Vector3 way = body.velocity * seconds;
    Vector3 to = from + way;
    for (int push = 0; push < maxPushes; ++push) {
        const Bump bump = FindDeepestBump(body, meetings, to);
        if (bump.depth <= slop) return to;
        const Vector3 normal = bump.normal.Normalized();
        const auto along = [&](Vector3 vector) { return vector - normal * Dot(vector, normal); };
        const Vector3 held = along(way).Clamped(bump.friction * bump.depth);
        to += bump.normal * (bump.depth / bump.normal.SquaredLength()) - held;
        way -= held;

        const float into = std::max(0.0f, -Dot(body.velocity, normal));
        body.velocity += normal * into;
        body.velocity -= along(body.velocity).Clamped(bump.friction * into);
    }
    return {};
}

Vector3 GoLeg(Body& body, std::vector<Meeting>& meetings, Vector3 from, float seconds)
{
    const Vector3 velocity = body.velocity;
    if (const auto to = TryLeg(body, meetings, from, seconds)) return *to;

    // The sides of a wedge push it to and fro. It goes wherever it gets no deeper into any of them.
    for (Meeting& meeting : meetings)
        if (const auto contact = meeting.FindContact(from)) meeting.borne = contact->depth;
    body.velocity = velocity;
    const auto to = TryLeg(body, meetings, from, seconds);
    for (Meeting& meeting : meetings) meeting.borne = 0;
    if (!to) body.velocity = {};
    return to.value_or(from);
}

/// Seconds for which it has to go to the right until it gets on again; to the left if less than 0. Gives 0 before
/// something wide.
float FindWayPast(PlacedBody& placed, Vector3 wish, PhysicsWorld& world)
{
    constexpr int farthest = 5;    // legs, to the side and then ahead
    constexpr float isPast = 0.7f; // metres ahead of where it is held, about its own width
    std::vector<Meeting> meetings = FindMeetings(placed, 2 * farthest * longestLeg, world);
    const float pace = wish.Length(), seconds = longestLeg / pace;
    const auto go = [&](Vector3 from, Vector3 velocity, int legs) {
        while (legs--) {
            placed.body.velocity = velocity;
            from = GoLeg(placed.body, meetings, from, seconds);
        }
        return from;
    };
    for (int aside = 1; aside <= farthest; ++aside)
        for (const int side : {1, -1}) {
            const Vector3 end = go(go({}, Cross(Vector3::up, wish) * float(side), aside), wish, farthest);
            if (Dot(end, wish) > isPast * pace) return float(side * aside) * seconds;
        }
    return 0;
}

/// Lets a body that is held by something narrow go round it.
void GetPast(PlacedBody& placed, Vector3 wish, Vector3 moved, PhysicsWorld& world)
{
    constexpr float patience = 0.25f;    // seconds; he may have come for what he stands before
    constexpr float slowestPace = 0.25f; // as a share of the pace that he wishes for
    const Vector3 lately = moved + std::exchange(placed.lastMove, moved); // a wedge pushes him to and fro
    const bool isHeld = lately.Length() < slowestPace * wish.Length() * 2 * Time::Step();
    placed.heldFor = isHeld ? placed.heldFor + Time::Step() : 0;
    if (placed.heldFor < patience) return;
    placed.heldFor = 0;
    const Vector3 velocity = placed.body.velocity;
    placed.heldWish = wish;
    placed.aside = FindWayPast(placed, wish, world);
    placed.body.velocity = velocity;
}

}

void Slide(PlacedBody& placed, PhysicsWorld& world)
{
    world.Update();
    Body& body = placed.body;
    if (body.hasGravity) body.velocity += Body::gravity * Time::Step();
    body.velocity = body.WithoutFrozen(body.velocity);
    const float distance = body.velocity.Length() * Time::Step();
    std::vector<Meeting> meetings = FindMeetings(placed, distance, world);

    const Vector3 wish{body.velocity.x, 0, body.velocity.z};
    if (Distance(wish, placed.heldWish) > placed.heldWish.Length() / 2) placed.aside = 0; // it wants elsewhere
    if (placed.aside != 0) {
        const Vector3 right = Cross(Vector3::up, wish);
        body.velocity += (placed.aside > 0 ? right : -right) - wish;
        placed.aside = MoveTowards(placed.aside, 0, Time::Step());
    }
    const int legs = 1 + int(distance / longestLeg);
    Vector3 moved;
    for (int leg = 0; leg < legs; ++leg) moved = GoLeg(body, meetings, moved, Time::Step() / float(legs));
    SceneObject& owner = body.Owner();
    if (moved.Length() > slop / 10) owner.SetPosition(owner.GetPosition() + moved);
    const bool isOnRails = body.WithoutFrozen(Vector3::one) != Vector3::one;
    if (!isOnRails) GetPast(placed, wish, moved, world);
}

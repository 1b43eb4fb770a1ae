/*
 * Measures shapes against points, spheres, rays and each other, treating each as convex cores with
 * a radius around them: distances are found between cores, and the radii are then taken off.
 * Overlaps has short cuts for spheres; other pairs, like FindContact, go to FindContactOf, which
 * matches the pieces from VisitPieces and turns to FindWayOut when two cores leave no gap. Cast
 * lets Advance creep along the ray by asking for nearest points. Meshes are searched in the
 * shape's own space and the results turned back to the world; distances stay the same, since the
 * axes have length 1.
 */
#include "engine/physics/Shape.hpp"
#include "engine/physics/BulletMath.hpp"
#include "engine/physics/SolidMesh.hpp"
#include <BulletCollision/CollisionShapes/btBoxShape.h>
#include <BulletCollision/CollisionShapes/btConvexHullShape.h>
#include <BulletCollision/CollisionShapes/btTriangleShape.h>
#include <BulletCollision/NarrowPhaseCollision/btVoronoiSimplexSolver.h>

namespace {

constexpr float touch = 1e-4f; ///< metres; surfaces this near to each other touch, but don't overlap

/// One convex part of a shape: everything within the radius of its core.
struct Piece {
    // Borrowed: the core of a box or a triangle lives on the stack of VisitPieces, so no piece may
    // be kept after the visit.
    const btConvexShape& core;
    const btTransform& pose;
    float radius;
    const SolidMesh::Triangle* triangle; ///< in the shape's space, when it is one
};

/// In the space of the shape's axes.
Bounds LocalBounds(const Shape& shape) { return shape.mesh ? shape.mesh->GetBounds() : Bounds{{}, shape.extents}; }

// Such a mesh is a mere skin of triangles. An empty convex mesh has no hull either, so it counts
// as a surface with nothing to visit.
bool IsSurface(const Shape& shape) { return shape.mesh && !shape.mesh->GetHull(); }
bool IsSphere(const Shape& shape) { return !shape.mesh && shape.extents == Vector3::zero; }

constexpr std::array<Vector3, 3> worldAxes{Vector3::right, Vector3::up, Vector3::forward};

/// How far the extents of a box, turned by the axes, reach in a direction.
float Reach(const std::array<Vector3, 3>& axes, Vector3 extents, Vector3 direction)
{
    // The absolute values pick the farthest corner: with extents 1, 0, 1 and a turn of 45 degrees
    // about the vertical, the reach along x is 0.71 + 0.71 = 1.41.
    return std::abs(Dot(axes[0], direction)) * extents.x + std::abs(Dot(axes[1], direction)) * extents.y +
           std::abs(Dot(axes[2], direction)) * extents.z;
}

template <class Visit> void VisitPieces(const Shape& shape, const Bounds& near, const Visit& visit)
{
    const btTransform pose = PlaceOf(shape);
    if (!shape.mesh) {
        btBoxShape box(ToBullet(shape.extents));
        // The radius is the only layer wanted around a core, so Bullet's own margin has to go.
        box.setMargin(0);
        return visit(Piece{box, pose, shape.radius, nullptr});
    }
    if (const btConvexHullShape* hull = shape.mesh->GetHull()) return visit(Piece{*hull, pose, shape.radius, nullptr});

    // The tree works in the shape's space, so the world box is swapped for one along the shape's
    // axes that encloses it. Being larger, it may bring some extra triangles, but loses none.
    const Vector3 reach{Reach(worldAxes, near.extents, shape.axes[0]), Reach(worldAxes, near.extents, shape.axes[1]),
                        Reach(worldAxes, near.extents, shape.axes[2])};
    shape.mesh->Triangles().Visit({shape.ToLocal(near.center), reach}, [&](const SolidMesh::Triangle& triangle) {
        btTriangleShape core(ToBullet(triangle[0]), ToBullet(triangle[1]), ToBullet(triangle[2]));
        core.setMargin(0);
        visit(Piece{core, pose, shape.radius, &triangle});
    });
}

Vector3 ClosestOnTriangle(Vector3 point, const SolidMesh::Triangle& triangle)
{
    btVoronoiSimplexSolver solver;
    btSubSimplexClosestResult found;
    solver.closestPtPointTriangle(ToBullet(point), ToBullet(triangle[0]), ToBullet(triangle[1]), ToBullet(triangle[2]),
                                  found);
    return FromBullet(found.m_closestPointOnSimplex);
}

Vector3 ClosestOnHull(Vector3 point, const btConvexHullShape& hull)
{
    btBoxShape dot(btVector3(0, 0, 0));
    dot.setMargin(0);
    const btTransform place(btMatrix3x3::getIdentity(), ToBullet(point));
    const auto gap = FindGap(dot, place, hull, btTransform::getIdentity());
    // Without a gap the point counts as inside and is its own nearest point, which Advance sees as
    // a length of 0.
    return gap ? gap->pointOnB : point;
}

/// Moves a sphere on to the plane that separates it from something convex, again and again, until it arrives or passes.
template <class ClosestPoint>
std::optional<Shape::Hit> Advance(const Ray& ray, float radius, float maxDistance, const ClosestPoint& closestPoint)
{
    Shape::Hit hit{0, {}};
    for (int step = 0; step < 64; ++step) {
        const Vector3 place = ray.At(hit.distance);
        const Vector3 away = place - closestPoint(place);
        const float length = away.Length();
        // At step 0 the sphere touches from the start, which counts as a miss. Past this line the
        // length is above 0, so the division below is sound.
        if (length - radius < touch) return step == 0 ? std::nullopt : std::optional(hit);
        hit.normal = away / length;
        const float approach = -Dot(hit.normal, ray.direction);
        // The obstacle lies wholly behind the plane, so a ray along the plane or away from it
        // can't hit.
        if (approach <= 0) return {};
        // With radius 0.5 and the centre 3 metres from a wall, it moves 2.5 when heading straight
        // on, or 2.5 / 0.71 = 3.5 at 45 degrees. This reaches the plane but never passes it.
        hit.distance += (length - radius) / approach;
        if (hit.distance > maxDistance) return {};
    }
    return hit;
}

/// For cores that stand in each other: the shortest way out through one of the sides.
Shape::Contact FindWayOut(const Shape& mover, const Shape& obstacle, const SolidMesh::Triangle* triangle)
{
    const Bounds moverBox = LocalBounds(mover), box = LocalBounds(obstacle);
    const Vector3 center = mover.ToWorld(moverBox.center);
    Shape::Contact best{INFINITY, Vector3::up};
    const auto consider = [&](Vector3 pointOnSide, Vector3 normal) {
        // A mover that reaches 0.5 along the normal, with its centre 0.2 behind the side and no
        // radii, has to move 0.5 + 0.2 = 0.7.
        const float depth = Reach(mover.axes, moverBox.extents, normal) + mover.radius + obstacle.radius -
                            Dot(center - pointOnSide, normal);
        if (depth < best.depth) best = {depth, normal};
    };
    if (triangle) {
        const Vector3 corner = obstacle.ToWorld((*triangle)[0]);
        const Vector3 normal = obstacle.DirectionToWorld(
            Cross((*triangle)[1] - (*triangle)[0], (*triangle)[2] - (*triangle)[0]).Normalized());
        // A triangle has no inside, so the mover goes back to the side on which its centre is.
        consider(corner, Dot(center - corner, normal) < 0 ? -normal : normal);
        return best;
    }
    // A hull is left through the sides of its bounding box, not through its own faces.
    const Vector3 middle = obstacle.ToWorld(box.center);
    const float sizes[] = {box.extents.x, box.extents.y, box.extents.z};
    for (int i = 0; i < 3; ++i)
        for (Vector3 normal : {obstacle.axes[i], -obstacle.axes[i]}) consider(middle + normal * sizes[i], normal);
    return best;
}

enum class Wanted { Any, Deepest };

std::optional<Shape::Contact> FindContactOf(const Shape& mover, const Shape& other, Wanted wanted)
{
    std::optional<Shape::Contact> deepest;
    if (IsSurface(mover) && IsSurface(other)) return {};
    // The tree can't be told to stop, so once any contact will do, the remaining pieces are passed
    // over unmeasured.
    const auto isEnough = [&] { return deepest && wanted == Wanted::Any; };
    VisitPieces(mover, other.GetBounds(), [&](const Piece& own) {
        if (isEnough()) return;
        VisitPieces(other, mover.GetBounds(), [&](const Piece& piece) {
            if (isEnough()) return;
            const auto gap = FindGap(own.core, own.pose, piece.core, piece.pose);
            const Shape::Contact contact = gap ? Shape::Contact{own.radius + piece.radius - gap->length, gap->direction}
                                               : FindWayOut(mover, other, piece.triangle);
            // The first contact must be deeper than `touch`, later ones deeper than the best so
            // far. Radii of 0.3 and 0.2 with cores 0.45 apart give 0.05.
            if (contact.depth > (deepest ? deepest->depth : touch)) deepest = contact;
        });
    });
    return deepest;
}

bool ReachesSurface(const Shape& sphere, const Shape& surface)
{
    const Vector3 center = surface.ToLocal(sphere.center);
    bool reaches = false;
    surface.mesh->Triangles().Visit({center, Vector3::one * sphere.radius}, [&](const SolidMesh::Triangle& triangle) {
        reaches = reaches || Distance(ClosestOnTriangle(center, triangle), center) <= sphere.radius;
    });
    return reaches;
}

}

Bounds Shape::GetBounds() const
{
    const Bounds box = LocalBounds(*this);
    const Vector3 reach{Reach(axes, box.extents, Vector3::right), Reach(axes, box.extents, Vector3::up),
                        Reach(axes, box.extents, Vector3::forward)};
    return {ToWorld(box.center), reach + Vector3::one * radius};
}

std::optional<Vector3> Shape::ClosestPoint(Vector3 point, float within) const
{
    const Vector3 local = ToLocal(point);
    if (!mesh) {
        const Vector3 core = ClosestInBox(local);
        const Vector3 away = local - core;
        const float squared = away.SquaredLength(), reach = radius + within;
        if (squared > reach * reach) return {};
        // Inside the layer the point is its own answer, which also keeps a length of 0 out of the
        // division. With radius 0.5 and a point 2 metres from the core, `away` is scaled by 0.25.
        return squared <= radius * radius ? point : ToWorld(core + away * (radius / std::sqrt(squared)));
    }

    std::optional<Vector3> closest;
    const auto consider = [&](Vector3 candidate) {
        const float distance = Distance(candidate, local);
        if (distance > within) return;
        // Tightens the limit, so that a later candidate only replaces this one if it is no farther
        // away.
        within = distance;
        closest = ToWorld(candidate);
    };
    if (const btConvexHullShape* hull = mesh->GetHull())
        consider(ClosestOnHull(local, *hull));
    else
        mesh->Triangles().Visit({local, Vector3::one * std::min(within, 1e6f)},
                                [&](const auto& triangle) { consider(ClosestOnTriangle(local, triangle)); });
    return closest;
}

bool Shape::Overlaps(const Shape& other) const
{
    // Puts the sphere first, so the cases below need only one order. The swapped call can't swap
    // again, as its own shape is a sphere.
    if (IsSphere(other) && !IsSphere(*this)) return other.Overlaps(*this);
    if (IsSphere(*this) && !other.mesh) {
        const Vector3 local = other.ToLocal(center);
        const float reach = radius + other.radius;
        return (local - other.ClosestInBox(local)).SquaredLength() < reach * reach;
    }
    if (IsSphere(*this) && IsSurface(other)) return ReachesSurface(*this, other);
    if (IsSphere(*this)) return other.ClosestPoint(center, radius).has_value();
    return FindContactOf(*this, other, Wanted::Any).has_value();
}

std::optional<Shape::Contact> Shape::FindContact(const Shape& other) const
{
    return FindContactOf(*this, other, Wanted::Deepest);
}

std::optional<Shape::Hit> Shape::Cast(const Ray& ray, float castRadius, float maxDistance) const
{
    const float reach = radius + castRadius;
    if (!mesh)
        return Advance(ray, reach, maxDistance, [&](Vector3 point) { return ToWorld(ClosestInBox(ToLocal(point))); });

    const Ray local{ToLocal(ray.origin), DirectionToLocal(ray.direction)};
    std::optional<Hit> nearest;
    if (const btConvexHullShape* hull = mesh->GetHull()) {
        nearest = Advance(local, reach, maxDistance, [&](Vector3 point) { return ClosestOnHull(point, *hull); });
    } else {
        const Bounds& box = mesh->GetBounds();
        // Nothing can be hit beyond the far side of the mesh: from 10 metres off, with a half
        // diagonal of 2 and a reach of 0.5, the search ends at 12.5 even if `maxDistance` is
        // infinite.
        float length = std::min(maxDistance, Distance(local.origin, box.center) + box.extents.Length() + reach);
        mesh->Triangles().Visit(local, reach, length, [&](const SolidMesh::Triangle& triangle) {
            const auto hit =
                Advance(local, reach, length, [&](Vector3 point) { return ClosestOnTriangle(point, triangle); });
            if (!hit) return;
            nearest = hit;
            // Later triangles must be hit no farther along than this, so the last hit kept is the
            // nearest.
            length = hit->distance;
        });
    }
    if (nearest) nearest->normal = DirectionToWorld(nearest->normal);
    return nearest;
}

#pragma once
#include "engine/render/models/Assembly.hpp"

/// Ambient occlusion: the nearer other shapes are to a spot of a model, the darker the spot.
class BakedShade {
public:
    BakedShade(float reach, bool standsOnGround) : _reach(reach), _standsOnGround(standsOnGround) {}
    /// `bounds`: the shape's bounds in the model's space.
    void AddShape(const PlacedShape& shape, const Bounds& bounds);

    /// 0 = closed in on all sides, 1 = open. Only shapes on the same joint count, as the others may move away.
    float At(Vector3 position, Vector3 normal, int joint) const;

private:
    struct Occluder {
        const ModelShape* shape;
        Matrix4 toShape;
        float scale; ///< how many times larger the shape is in the model than in its own space
        Bounds bounds;
        int joint;

        float DistanceTo(Vector3 point) const;
        /// The squared distance to the shape's bounds. The shape itself is never nearer.
        float SquaredDistanceTo(Vector3 point) const
        {
            const Vector3 way = point - bounds.center;
            const Vector3 gap = Vector3{std::abs(way.x), std::abs(way.y), std::abs(way.z)} - bounds.extents;
            return Max(gap, Vector3::zero).SquaredLength();
        }
    };
    /// Shapes with the distance to their bounds, the nearest first.
    using Nearby = std::vector<std::pair<float, const Occluder*>>;
    Nearby FindNear(Vector3 point, int joint, float reach) const;
    float LookAlong(Vector3 direction, Vector3 start, const Nearby& near) const;

    std::vector<Occluder> _occluders;
    float _reach;
    bool _standsOnGround;
};

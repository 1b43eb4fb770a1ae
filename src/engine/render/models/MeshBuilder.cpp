#include "engine/render/models/MeshBuilder.hpp"
#include "engine/render/models/Shape.hpp"

namespace {

constexpr float smallestCoarsePart = 0.16f; ///< metres; what is smaller can't be seen from afar
constexpr float thinnestTriangle = 3e-5f;   ///< metres; sharp edges and tips leave thinner ones

template <class Corners> Bounds BoundsOf(const Corners& corners)
{
    if (corners.empty()) return {};
    Vector3 min = corners.front().position, max = min;
    for (const auto& corner : corners) {
        min = Min(min, corner.position);
        max = Max(max, corner.position);
    }
    return Bounds::FromCorners(min, max);
}

}

MeshBuilder::MeshBuilder(const Assembly& assembly, float shadeReach, bool standsOnGround)
    : _shade(shadeReach, standsOnGround)
{
    for (const PlacedShape& placed : assembly.shapes) {
        Surface surface = MakeSurface(placed, Detail::Full);
        const Bounds bounds = BoundsOf(surface.corners);
        _shade.AddShape(placed, bounds);
        _parts.push_back({&placed, std::move(surface), bounds});
    }
}

Mesh MeshBuilder::Build(Detail detail) const
{
    Mesh mesh;
    for (const Part& part : _parts) {
        if (detail == Detail::Coarse && part.bounds.Size().Length() < smallestCoarsePart) continue;
        Append(mesh, *part.placed, detail == Detail::Full ? part.surface : MakeSurface(*part.placed, detail));
    }
    mesh.bounds = BoundsOf(mesh.vertices);
    return mesh;
}

Surface MeshBuilder::MakeSurface(const PlacedShape& placed, Detail detail)
{
    Surface surface;
    placed.shape->AddTo(surface, detail);
    const Bounds own = BoundsOf(surface.corners);
    for (Surface::Corner& corner : surface.corners) {
        const float height = InverseLerp(own.Min().y, own.Max().y, corner.position.y);
        if (corner.tone == Surface::byHeight) corner.tone = height;
        if (corner.sway == Surface::byHeight) corner.sway = height;
        corner.position = placed.place.pose.TransformPoint(corner.position);
        corner.normal = placed.place.pose.TransformDirection(corner.normal).Normalized();
    }
    return surface;
}

void MeshBuilder::Append(Mesh& mesh, const PlacedShape& placed, const Surface& surface) const
{
    const Shape& shape = *placed.shape;
    const int joint = placed.place.joint;
    const auto first = std::uint32_t(mesh.vertices.size());
    for (const Surface::Corner& corner : surface.corners) {
        const float light = corner.brightness;
        mesh.vertices.push_back({.position = corner.position,
                                 .normal = corner.normal,
                                 .color = Lerp(placed.color, placed.topColor, corner.tone) * Color{light, light, light},
                                 .shade = shape.glow > 0.9f ? 1 : _shade.At(corner.position, corner.normal, joint),
                                 .gloss = shape.gloss,
                                 .glow = shape.glow,
                                 .sway = shape.sway * corner.sway,
                                 .joint = joint});
    }

    for (std::size_t i = 0; i < surface.indices.size(); i += 3) {
        std::uint32_t a = surface.indices[i], b = surface.indices[i + 1], c = surface.indices[i + 2];
        const Surface::Corner &atA = surface.corners[a], &atB = surface.corners[b], &atC = surface.corners[c];
        const Vector3 sideB = atB.position - atA.position, sideC = atC.position - atA.position;
        const Vector3 front = Cross(sideB, sideC);
        const float longest = std::max(sideB.SquaredLength(), sideC.SquaredLength());
        if (front.SquaredLength() <= thinnestTriangle * thinnestTriangle * longest) continue;
        if (Dot(front, atA.normal + atB.normal + atC.normal) < 0) std::swap(b, c);
        mesh.indices.insert(mesh.indices.end(), {first + a, first + b, first + c});
        if (surface.isTwoSided) mesh.indices.insert(mesh.indices.end(), {first + a, first + c, first + b});
    }
}

/*
 * Merges the laid out shapes of an assembly into one mesh. The constructor brings each shape's
 * full surface into the model's space and tells the shade about it, so the shade knows all shapes
 * before any vertex asks for it. `Build` then appends triangles and corners part by part and
 * shades the finished vertices last. The parts point into the assembly, which must therefore
 * outlive the builder.
 */
#include "engine/render/models/MeshBuilder.hpp"
#include "engine/render/models/ModelShape.hpp"
#include "engine/time/Jobs.hpp"

namespace {

constexpr float smallestCoarsePart = 0.16f; // metres; what is smaller can't be seen from afar
constexpr float thinnestTriangle = 3e-5f;   // metres; sharp edges and tips leave thinner ones

}

MeshBuilder::MeshBuilder(const Assembly& assembly, float shadeReach, bool standsOnGround)
    : _shade(shadeReach, standsOnGround)
{
    for (const PlacedShape& placed : assembly.shapes) {
        _parts.push_back(MakePart(placed, Detail::Full));
        _shade.AddShape(placed, _parts.back().bounds);
    }
}

MeshBuilder::Part MeshBuilder::MakePart(const PlacedShape& placed, Detail detail)
{
    Part part{&placed, {}, {}};
    placed.shape->AddTo(part.surface, detail);
    Vector3 min = Vector3::one * INFINITY, max = -min;
    for (Surface::Corner& corner : part.surface.corners) {
        corner.position = placed.place.pose.TransformPoint(corner.position);
        // Shapes may hand over normals of any length, as `Ball` does, so they get length 1 here.
        corner.normal = placed.place.pose.TransformDirection(corner.normal).Normalized();
        min = Min(min, corner.position);
        max = Max(max, corner.position);
    }
    part.bounds = Bounds::FromCorners(min, max);
    // Needs a second pass, as the heights depend on the finished bounds. They are measured after
    // the pose, so "upper end" means up in the model, even for a shape that lies on its side.
    // Between 1 m and 3 m, a corner at 2 m gets 0.5. Values that a shape has set itself stay.
    for (Surface::Corner& corner : part.surface.corners) {
        const float height = InverseLerp(min.y, max.y, corner.position.y);
        if (corner.tone == Surface::byHeight) corner.tone = height;
        if (corner.sway == Surface::byHeight) corner.sway = height;
    }
    return part;
}

Bounds MeshBuilder::GetBounds() const
{
    if (_parts.empty()) return {};
    Bounds bounds = _parts.front().bounds;
    for (const Part& part : _parts) bounds.Encapsulate(part.bounds);
    return bounds;
}

Mesh MeshBuilder::Build(Detail detail, Cores cores) const
{
    Mesh mesh;
    const auto add = [&](const Part& part) {
        // Triangles go first: `AddTriangles` takes the present number of vertices as the index of
        // the part's first corner.
        AddTriangles(mesh, part.surface);
        AddCorners(mesh, part);
    };
    for (const Part& part : _parts) {
        if (detail == Detail::Full)
            add(part);
        else if (part.bounds.Size().Length() >= smallestCoarsePart)
            add(MakePart(*part.placed, detail));
    }
    mesh.vertices.shrink_to_fit(); // it stays for the whole game
    mesh.indices.shrink_to_fit();
    Shade(mesh, cores);
    // Taken from the full parts, so both meshes get the same bounds even where the coarse one
    // lacks small parts.
    mesh.bounds = GetBounds();
    return mesh;
}

void MeshBuilder::AddTriangles(Mesh& mesh, const Surface& surface)
{
    const auto first = std::uint32_t(mesh.vertices.size());
    for (std::size_t i = 0; i < surface.indices.size(); i += 3) {
        std::uint32_t a = surface.indices[i], b = surface.indices[i + 1], c = surface.indices[i + 2];
        const Surface::Corner &atA = surface.corners[a], &atB = surface.corners[b], &atC = surface.corners[c];
        const Vector3 sideB = atB.position - atA.position, sideC = atC.position - atA.position;
        const Vector3 front = Cross(sideB, sideC);
        const float longest = std::max(sideB.SquaredLength(), sideC.SquaredLength());
        // The cross product's length is a side times the height above it, so dividing by the
        // longer side leaves a height in metres. Squares save the roots: a side of 1 m with a
        // height of 0.00002 m gives 4e-10, below the limit of 9e-10, and is dropped. `<=` also
        // drops triangles whose corners coincide.
        if (front.SquaredLength() <= thinnestTriangle * thinnestTriangle * longest) continue;
        // Turns the triangle to the side of its normals. Mirrored parts rely on this, as mirroring
        // reverses the order of their corners.
        if (Dot(front, atA.normal + atB.normal + atC.normal) < 0) std::swap(b, c);
        mesh.indices.insert(mesh.indices.end(), {first + a, first + b, first + c});
        if (surface.isTwoSided) mesh.indices.insert(mesh.indices.end(), {first + a, first + c, first + b});
    }
}

void MeshBuilder::AddCorners(Mesh& mesh, const Part& part)
{
    const PlacedShape& placed = *part.placed;
    const ModelShape& shape = *placed.shape;
    // Corners of dropped triangles are added too, or the indices after them would point to the
    // wrong vertices.
    for (const Surface::Corner& corner : part.surface.corners) {
        const float light = corner.brightness;
        mesh.vertices.push_back({.position = corner.position,
                                 .normal = corner.normal,
                                 .color = Lerp(placed.color, placed.topColor, corner.tone) * Color{light, light, light},
                                 .gloss = shape.gloss,
                                 .glow = shape.glow,
                                 .sway = shape.sway * corner.sway,
                                 .joint = std::uint8_t(placed.place.joint)});
    }
}

void MeshBuilder::Shade(Mesh& mesh, Cores cores) const
{
    const auto shade = [this](Vertex& vertex) {
        // What glows fully keeps the vertex's initial shade and saves the work.
        if (vertex.glow < 1) vertex.shade = _shade.At(vertex.position, vertex.normal, vertex.joint);
    };
    // Each call writes to its own vertex alone, so the vertices can be shaded in any order.
    if (cores == Cores::All)
        Jobs::ParallelFor(int(mesh.vertices.size()), [&](int number) { shade(mesh.vertices[number]); });
    else
        std::ranges::for_each(mesh.vertices, shade);
}

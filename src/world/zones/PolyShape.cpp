/*
 * Turns an outline of points into a mesh: a triangulated top at the height of the extrusion and
 * two triangles for each side wall, with no face underneath. Each triangle goes through `AddFace`,
 * which sets its winding, shares equal vertices and widens the bounds.
 */
#include "world/zones/PolyShape.hpp"
#include "engine/physics/MeshCollider.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/render/models/Profile.hpp"

DESCRIBE(PolyShape) { FIELDS(_points, _extrude); }

std::vector<Vector2> PolyShape::ControlPoints() const { return Anticlockwise(_points); }

Bounds PolyShape::GetBounds() const
{
    // Takes each vertex into world space instead of turning the local box, which would give a
    // looser result for a rotated object.
    const Mesh mesh = MakeMesh(_extrude);
    Bounds bounds{Owner().ToWorld(mesh.bounds.center), {}};
    for (const Vertex& vertex : mesh.vertices) bounds.Encapsulate(Owner().ToWorld(vertex.position));
    return bounds;
}

Mesh PolyShape::MakeMesh(float extrusion, bool flipNormals) const
{
    const std::vector<Vector2> points = ControlPoints();
    const auto at = [&](std::size_t i, float y) { return Vector3{points[i].x, y, points[i].y}; };
    const float side = flipNormals ? -1 : 1;
    Mesh mesh;
    for (const auto& [a, b, c] : Triangulate(points))
        AddFace(mesh, {at(a, extrusion), at(b, extrusion), at(c, extrusion)}, Vector3::up * side);
    if (extrusion == 0) return mesh;

    for (std::size_t i = 0; i < points.size(); ++i) {
        const std::size_t next = (i + 1) % points.size();
        const Vector2 along = (points[next] - points[i]).Normalized();
        // The points run anticlockwise, so the outside is to the right of each edge: one along (1,
        // 0) gets the normal (0, 0, -1).
        const Vector3 normal = Vector3{along.y, 0, -along.x} * side;
        AddFace(mesh, {at(i, 0), at(next, 0), at(next, extrusion)}, normal);
        AddFace(mesh, {at(i, 0), at(next, extrusion), at(i, extrusion)}, normal);
    }
    return mesh;
}

void PolyShape::AddFace(Mesh& mesh, std::array<Vector3, 3> corners, Vector3 normal)
{
    // A negative product means that the corners wind against the normal; swapping two of them
    // turns the triangle over.
    if (Dot(Cross(corners[1] - corners[0], corners[2] - corners[0]), normal) < 0) std::swap(corners[1], corners[2]);
    if (mesh.vertices.empty()) mesh.bounds = {corners[0], {}};
    for (const Vector3 corner : corners) {
        // The normal must match too, so the top and the walls do not share vertices and the edge
        // between them stays sharp.
        const auto known = std::ranges::find_if(
            mesh.vertices, [&](const Vertex& vertex) { return vertex.position == corner && vertex.normal == normal; });
        // For a new corner `known` is the end, so its offset is the index that the next line
        // fills: 5 when there are five vertices. The index has to be taken first, since
        // `push_back` may invalidate `known`.
        mesh.indices.push_back(std::uint32_t(known - mesh.vertices.begin()));
        if (known == mesh.vertices.end()) mesh.vertices.push_back({corner, normal, {}});
        mesh.bounds.Encapsulate(corner);
    }
}

void PolyShape::GiveForm(SceneObject& object, const Mesh& mesh)
{
    if (auto* const renderer = object.GetComponent<ModelRenderer>()) renderer->SetModel(&Model::Make(mesh));
    if (auto* const collider = object.GetComponent<MeshCollider>()) collider->SetMesh(mesh);
}

/*
 * Works out the boundary edges of the model once, at wake, from its triangle indices, and keeps
 * the vertex positions beside them.
 */
#include "spare/obstacles/ProceduralBorderEffect.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/models/Model.hpp"

DESCRIBE(ProceduralBorderEffect) {}

void ProceduralBorderEffect::OnWake()
{
    const auto* const renderer = GetComponent<ModelRenderer>();
    // Without a renderer or a model, `Edges()` stays empty.
    if (!renderer || !renderer->GetModel()) return;
    const Mesh& mesh = renderer->GetModel()->GetMesh();
    const std::vector<int> indices(mesh.indices.begin(), mesh.indices.end());
    _edge = MeshEdgeUtility::FindBoundary(MeshEdgeUtility::GetEdges(indices));
    for (const Vertex& vertex : mesh.vertices) _verts.push_back(vertex.position);
}

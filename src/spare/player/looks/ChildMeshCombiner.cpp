/*
 * All vertices are moved into the space of this object and gathered in one mesh, which its own
 * renderer then gets as a new model. This happens on waking if _combineAtAwake is set, or whenever
 * CombineChilds is called. The object must have a ModelRenderer to receive the result.
 */
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/models/Model.hpp"

/// Gives the renderer of its object one model made of all that are on it and below it. The others stay as they are.
class ChildMeshCombiner final : public Component {
public:
    DESCRIBED(ChildMeshCombiner);

    void CombineChilds()
    {
        Mesh whole;
        // Each part goes from its own space to the world and from there to this object: with this
        // object at x = 10 and a part at x = 12, unturned and unscaled, the part's origin lands at
        // x = 2.
        const Matrix4 toOwn = Owner().GetWorldMatrix().Inverse();
        for (const ModelRenderer* part : Owner().GetComponentsInChildren<ModelRenderer>(SceneObject::Search::All))
            if (part->GetModel()) Add(whole, part->GetModel()->GetMesh(), toOwn * part->Owner().GetWorldMatrix());
        Ref(GetComponent<ModelRenderer>())->SetModel(&Model::Make(std::move(whole)));
    }

protected:
    void OnWake() override
    {
        if (_combineAtAwake) CombineChilds();
    }

private:
    static void Add(Mesh& whole, const Mesh& part, const Matrix4& pose)
    {
        // Indices must be added before the vertices, while the count still covers the earlier
        // parts only. If 24 vertices are there already, index 3 becomes 27.
        for (const std::uint32_t index : part.indices)
            whole.indices.push_back(index + std::uint32_t(whole.vertices.size()));
        for (Vertex vertex : part.vertices) {
            vertex.position = pose.TransformPoint(vertex.position);
            // A normal is a direction, so the shift that TransformPoint adds is taken off again.
            vertex.normal = (pose.TransformPoint(vertex.normal) - pose.Translation()).Normalized();
            vertex.joint = 0;
            // The box starts at the first vertex, so it does not take in the origin needlessly.
            if (whole.vertices.empty()) whole.bounds = {vertex.position, {}};
            whole.bounds.Encapsulate(vertex.position);
            whole.vertices.push_back(vertex);
        }
    }

    bool _combineAtAwake = false;
};
DESCRIBE(ChildMeshCombiner)
{
    FIELDS(_combineAtAwake);
    OPERATIONS(CombineChilds);
}

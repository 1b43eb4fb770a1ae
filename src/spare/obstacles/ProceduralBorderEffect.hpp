#pragma once
#include "engine/object/Component.hpp"
#include "spare/kernel/tools/MeshEdgeUtility.hpp"

/// Knows the outer edges of the model on its object.
class ProceduralBorderEffect final : public Component {
public:
    DESCRIBED(ProceduralBorderEffect);
    const MeshEdgeUtility::Edges& Edges() const { return _edge; }

protected:
    void OnWake() override;

private:
    MeshEdgeUtility::Edges _edge;
    std::vector<Vector3> _verts;
};

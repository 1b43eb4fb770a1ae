#pragma once
#include "engine/object/Asset.hpp"
#include "engine/render/Mesh.hpp"

class ModelPart;

/// Turning point that carries parts of a model, such as an elbow.
struct ModelJoint {
    std::string name;
    std::string parent; ///< carries this one and stands before it in the list; empty = none
    Vector3 pivot;      ///< where it turns, in the space of the model at rest
    DESCRIBED(ModelJoint);
};

/// What a thing looks like: simple shapes, composed in data ("content/models/"). Metres, y up, its front towards +z.
class Model final : public Asset {
public:
    DESCRIBED(Model);

    /// Both meshes are made at the first call for one of them, which takes milliseconds: see `Build`.
    const Mesh& GetMesh() const;
    /// The same thing without soft edges and small parts: for shadows and from afar. May be empty.
    const Mesh& GetCoarseMesh() const;
    /// Makes the meshes of all these models at once, on all cores.
    static void Build(const std::vector<const Model*>& models);

    /// Empty for things that don't move in themselves. `Vertex::joint` counts in this list.
    const std::vector<ModelJoint>& GetJoints() const;
    /// Place in the list of joints; -1 when there is none of that name.
    int FindJoint(std::string_view name) const;

private:
    friend class Assembly;
    struct Look {
        Mesh mesh, coarseMesh;
        std::vector<ModelJoint> joints;
    };
    const Look& GetLook() const;

    std::vector<std::shared_ptr<ModelPart>> _parts;
    std::vector<ModelJoint> _joints; ///< besides those of included models
    bool _standsOnGround = true;     ///< the ground darkens its foot
    float _shadeReach = 1;           ///< how far things darken each other: 0.6 for people, 1.8 for houses

    mutable std::unique_ptr<const Look> _look; ///< made at first use
};

#pragma once
#include "engine/object/Asset.hpp"
#include "engine/render/Mesh.hpp"

class ModelPart;

/// Turning point that carries parts of a model, such as an elbow.
struct ModelJoint {
    std::string name;
    std::string parent; ///< the joint that carries this one, and stands before it in the list; empty = none
    Vector3 pivot;      ///< the point about which it turns, in the space of the model at rest
    DESCRIBED(ModelJoint);
};

/// What a thing looks like: simple shapes, composed in data ("content/models/"). Metres, y up, its front towards +z.
class Model final : public Asset {
public:
    DESCRIBED(Model);

    /// Makes a model from a mesh while the game runs. Like all models, it lives as long as the game.
    static Model& Make(Mesh mesh);

    // These are cheap. A game without a window needs nothing else of a model.
    /// The bounds of the model at rest, in its own space.
    const Bounds& GetBounds() const { return GetForm().bounds; }
    /// Empty for models without moving parts. `Vertex::joint` is an index into this list.
    const std::vector<ModelJoint>& GetJoints() const { return GetForm().joints; }
    /// Index in the list of joints; -1 when there is none of that name.
    int FindJoint(std::string_view joint) const;

    // The first call of either function makes both meshes, on all cores. That takes one to five milliseconds.
    const Mesh& GetMesh() const { return GetMeshes().full; }
    /// The same thing without soft edges and small parts: for shadows, and for things that are far away. May be empty.
    const Mesh& GetCoarseMesh() const { return GetMeshes().coarse; }

private:
    friend class Assembly;
    friend class ModelWarmUp;
    struct Form {
        std::vector<ModelJoint> joints;
        Bounds bounds;
    };
    struct Meshes {
        Mesh full, coarse;
    };
    const Form& GetForm() const;
    const Meshes& GetMeshes() const;

    // Authored
    std::vector<std::shared_ptr<ModelPart>> _parts;
    std::vector<ModelJoint> _joints; ///< leaves out the joints of included models
    bool _standsOnGround = true;     ///< the ground darkens its foot
    float _shadeReach = 1;           ///< multiplies how far shapes darken each other: 0.6 for people, 1.8 for houses

    mutable std::unique_ptr<const Form> _form;     ///< made at first use
    mutable std::unique_ptr<const Meshes> _meshes; ///< made at first use
};

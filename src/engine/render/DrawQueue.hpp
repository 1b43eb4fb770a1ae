#pragma once
#include "engine/math/Matrix4.hpp"
#include "engine/render/Material.hpp"
#include "engine/render/gpu/MeshBuffer.hpp"
#include <optional>
#include <span>
#include <unordered_map>
#include <vector>

class Ground;
class LooseSand;
class Model;

/// A soft spot of colour: smoke, dust, a spark, a halo.
struct Puff {
    Vector3 position;
    float radius = 0.1f;       ///< metres
    Color color;               ///< with an alpha of 0 it only brightens what is behind
    float hardness = 0;        ///< 0 = fades from the middle on, 1 = a disc
    float stretch = 1;         ///< height divided by width
    bool liesOnGround = false; ///< false: it faces the camera
};

/// One place on a ribbon that faces the camera: a trail, a jet of water.
struct RibbonPoint {
    Vector3 position;
    float width = 0.1f; ///< metres
    Color color;        ///< with an alpha of 0 it only brightens what is behind
};

/// The things to draw into one picture or one shadow map, collected anew each time. Visuals add themselves; equal
/// models are then drawn together. All positions are in the world.
class DrawQueue {
public:
    enum class Purpose {
        Picture,
        Shadow,
        GroundShade, ///< for the dark spots on the ground below things that stand there
        Outline,
    };
    struct View {
        Purpose purpose = Purpose::Picture;
        Matrix4 worldToClip;
        Vector3 eye{};
        Quaternion rotation{};
        float coarseFrom = 0; ///< metres from the eye; things farther away are drawn with their coarse mesh
    };
    explicit DrawQueue(const View& view) : _view(view) {}
    const View& GetView() const { return _view; }

    void Add(const Model& model, const Matrix4& pose, const Material::Change& look);
    /// Adds a model with joints. `joints` holds a matrix for each joint, from the model at rest to the world.
    void Add(const Model& model, std::span<const Matrix4> joints, const Material::Change& look);
    void Add(const Puff& puff);
    void Add(std::span<const RibbonPoint> ribbon);
    void Add(const Ground& ground) { grounds.push_back(&ground); }
    void Add(const LooseSand& sand) { looseSand.push_back(&sand); }

    // For everything that is added from now on
    std::optional<Color> paint; ///< replaces its colours
    float opacity = 1;          ///< see `ClearView`

    // What the painters read

    /// Equal things that are drawn together.
    struct Batch {
        const Mesh* mesh;
        bool hasJoints;
        float distance; ///< from the eye to the nearest of these things
        std::vector<MeshInstance> instances;
    };
    struct SoftVertex {
        Vector3 position;
        float x, y; ///< place within the soft spot, -1 to 1
        float hardness;
        Color color;
    };
    std::vector<Batch> solid;
    const MeshBuffer* resting = nullptr; ///< things that stand still, joined into one mesh in world space
    std::vector<Batch> clear;            ///< transparent things, each in a batch of its own
    std::vector<Batch> veil;             ///< the same for things that a `ClearView` makes transparent
    std::vector<PoseRows> joints;        ///< the matrix of each joint, for all things in these lists
    std::vector<SoftVertex> softQuads;
    std::vector<const Ground*> grounds;
    std::vector<const LooseSand*> looseSand;

private:
    void Add(const Mesh& mesh, bool hasJoints, Vector3 place, const PoseRows& pose, const Material::Change& look);

    View _view;
    std::unordered_map<const Mesh*, std::size_t> _batchOf;
};

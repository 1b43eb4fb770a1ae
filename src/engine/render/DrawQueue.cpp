/*
 * Sorts what the visuals add into the lists that the painters read. Both kinds of model end in the
 * private `Add`, which joins solid ones by mesh and keeps transparent ones apart, while puffs and
 * ribbons become groups of four corners in `softQuads`. `paint` and `opacity` act on models at the
 * moment they are added, so they must be set beforehand.
 */
#include "engine/render/DrawQueue.hpp"
#include "engine/render/models/Model.hpp"

void DrawQueue::Add(const Model& model, const Matrix4& pose, const Material::Change& look)
{
    const Vector3 place = pose.Translation();
    const bool isFromAfar = Distance(place, _view.eye) > _view.coarseFrom;
    // Shadows and ground shade take the coarse mesh at any distance. A model whose coarse mesh is
    // empty is drawn with its full one.
    const bool isCoarse = _view.purpose == Purpose::Shadow || _view.purpose == Purpose::GroundShade || isFromAfar;
    const Mesh& coarse = model.GetCoarseMesh();
    Add(isCoarse && !coarse.indices.empty() ? coarse : model.GetMesh(), false, place, RowsOf(pose), look);
}

void DrawQueue::Add(const Model& model, std::span<const Matrix4> places, const Material::Change& look)
{
    // Must be read before the matrices are appended: with 30 already in the list, the pose carries
    // 30, where this thing's joints begin. `places` must not be empty.
    const PoseRows firstJoint{{{float(joints.size())}}};
    for (const Matrix4& place : places) joints.push_back(RowsOf(place));
    Add(model.GetMesh(), true, places.front().Translation(), firstJoint, look);
}

void DrawQueue::Add(const Mesh& mesh, bool hasJoints, Vector3 place, const PoseRows& pose, const Material::Change& look)
{
    MeshInstance instance =
        paint ? MeshInstance{pose, *paint} : MeshInstance{pose, look.factor, look.added.WithAlpha(look.grayscale)};
    const float distance = Distance(place, _view.eye);
    instance.factor.a *= opacity;
    // Painted things stay in the solid batches whatever their alpha; others with an alpha of 0 are
    // not drawn.
    if (instance.factor.a < 1 && !paint) {
        if (instance.factor.a > 0) (opacity < 1 ? veil : clear).push_back({&mesh, hasJoints, distance, {instance}});
        return;
    }
    // Stores an index, as pointers would break when `solid` grows. The order of `solid` must
    // therefore not change while things are still being added.
    const auto [known, isNew] = _batchOf.try_emplace(&mesh, solid.size());
    if (isNew) solid.push_back({&mesh, hasJoints, distance, {}});
    Batch& batch = solid[known->second];
    batch.distance = batch.instances.empty() ? distance : std::min(batch.distance, distance);
    batch.instances.push_back(instance);
}

void DrawQueue::Add(const Puff& puff)
{
    const bool faces = !puff.liesOnGround;
    const Vector3 right = faces ? _view.rotation * Vector3::right : Vector3::right;
    const Vector3 up = (faces ? _view.rotation * Vector3::up : Vector3::forward) * puff.stretch;
    for (const Vector2 corner : {Vector2{-1, -1}, {1, -1}, {1, 1}, {-1, 1}})
        softQuads.push_back({puff.position + (right * corner.x + up * corner.y) * puff.radius, corner.x, corner.y,
                             puff.hardness, puff.color});
}

void DrawQueue::Add(std::span<const RibbonPoint> ribbon)
{
    // The side is at right angles to both the line of sight and the direction between the
    // neighbouring points, which turns the ribbon towards the eye. Adjoining pieces share it, so
    // no gap opens at a bend.
    const auto sideAt = [&](std::size_t i) {
        const Vector3 along = ribbon[std::min(i + 1, ribbon.size() - 1)].position - ribbon[i ? i - 1 : 0].position;
        return Cross(ribbon[i].position - _view.eye, along).Normalized() * (ribbon[i].width / 2);
    };
    for (std::size_t i = 0; i + 1 < ribbon.size(); ++i) {
        const auto add = [&](std::size_t point, float x) {
            softQuads.push_back({ribbon[point].position + sideAt(point) * x, x, 0, 0.5f, ribbon[point].color});
        };
        add(i, -1), add(i, 1), add(i + 1, 1), add(i + 1, -1);
    }
}

/*
 * Puts a model into the draw queue, either as one rigid piece or as parts carried by joint
 * objects. The list of joints decides which: while it is empty, the matrix of the object itself,
 * scaled by the blend shapes, places the whole model; otherwise each joint's object places its own
 * part. Joints are made on waking, on a change of model or when one is first asked for. Their
 * order must stay that of the model's joints, as both lists are read by the same index.
 */
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/DrawQueue.hpp"
#include "engine/render/ground/WateredLooks.hpp"
#include "engine/render/models/Model.hpp"
#include "engine/render/models/ModelWarmUp.hpp"

DESCRIBE(ModelRenderer) { FIELDS(_model, _groundShade, _throwsShadow, _secondColor, _blendShapes); }

void ModelRenderer::OnAfterRead()
{
    material.Set("_SecondColor", _secondColor);
    // GetBlendScale reads shapes and weights by the same index, so there must be a weight for each
    // shape; new ones start at 0.
    _blendWeights.resize(_blendShapes.size());
    if (_model) ModelWarmUp::onModelNamed(*_model);
}

void ModelRenderer::OnWake()
{
    // GetJoint or SetJoint may have made the joints before waking; making them again would lose
    // the carriers set there.
    if (_model && _joints.empty()) MakeJoints();
}

void ModelRenderer::SetModel(Model* model)
{
    _model = model;
    _joints.clear();
    ResizeBounds();
    if (model) MakeJoints();
}

SceneObject* ModelRenderer::GetJoint(std::string_view name)
{
    if (!_model) return nullptr;
    if (_joints.empty()) MakeJoints();
    const int joint = _model->FindJoint(name);
    return joint < 0 ? nullptr : _joints[joint].Get();
}

void ModelRenderer::SetJoint(std::string_view name, SceneObject* carrier)
{
    // GetJoint also makes the joints when there are none yet, so the index is valid; an unknown
    // name changes nothing.
    if (GetJoint(name)) _joints[_model->FindJoint(name)] = carrier ? carrier : &Owner();
}

void ModelRenderer::MakeJoints()
{
    _joints.clear();
    for (const ModelJoint& joint : _model->GetJoints()) {
        const int parentJoint = _model->FindJoint(joint.parent);
        // A parent must come before its children in the model's list, because its object is taken
        // from those already added.
        SceneObject& parent = parentJoint < 0 ? Owner() : *_joints[parentJoint];
        // A child that already has the joint's name is used as it stands and keeps its position.
        SceneObject* object = parent.FindChild(joint.name);
        if (!object) {
            object = &SceneObject::Create(joint.name, &parent);
            const Vector3 parentPivot = parentJoint < 0 ? Vector3{} : _model->GetJoints()[parentJoint].pivot;
            // Pivots are measured from the model's origin, local positions from the parent: a
            // pivot at height 1.4 below one at 1.0 gives 0.4.
            object->SetLocalPosition(joint.pivot - parentPivot);
        }
        _joints.push_back(object);
    }
}

Bounds ModelRenderer::GetLocalBounds() const
{
    if (!_model) return {};
    constexpr float reachOfLimbs = 1.3f; // turned joints leave the space that the model takes at rest
    const Bounds bounds = _model->GetBounds();
    if (!_joints.empty()) return {bounds.center, bounds.extents * reachOfLimbs};
    const Vector3 scale = GetBlendScale();
    return {bounds.center * scale, bounds.extents * scale};
}

void ModelRenderer::SetBlendShapeWeight(int shape, float weight)
{
    _blendWeights.at(shape) = weight;
    ResizeBounds();
}

Vector3 ModelRenderer::GetBlendScale() const
{
    Vector3 scale = Vector3::one;
    // Each shape adds its difference from 1 in proportion to its weight: a height of 0.2 at weight
    // 50 gives 1 + (0.2 - 1) * 0.5 = 0.6. Several shapes add up.
    for (std::size_t i = 0; i < _blendShapes.size(); ++i)
        scale += (_blendShapes[i] - Vector3::one) * (_blendWeights[i] / 100);
    return scale;
}

Matrix4 ModelRenderer::GetPose() const
{
    const Matrix4& place = Owner().GetWorldMatrix();
    return _blendShapes.empty() ? place : place * Matrix4::Pose({}, {}, GetBlendScale());
}

void ModelRenderer::AddTo(DrawQueue& queue) const
{
    if (!_model) return;
    const DrawQueue::Purpose purpose = queue.GetView().purpose;
    if (purpose == DrawQueue::Purpose::Shadow && !_throwsShadow) return;
    if (purpose == DrawQueue::Purpose::GroundShade && _groundShade != GroundShade::Standing) return;

    if (_joints.empty()) {
        const Matrix4 pose = GetPose();
        queue.Add(WateredLooks::Choose(*_model, pose.Translation()), pose, material.GetChange());
    } else {
        std::vector<Matrix4> places;
        for (std::size_t i = 0; i < _joints.size(); ++i) {
            // A joint without an object lets its part follow the component's own object.
            const SceneObject& joint = _joints[i] ? *_joints[i] : Owner();
            // The pivot is moved to the origin first, so that the part turns about its joint and
            // not about the model's origin.
            places.push_back(joint.GetWorldMatrix() * Matrix4::Pose(-_model->GetJoints()[i].pivot, {}));
        }
        queue.Add(*_model, places, material.GetChange());
    }
    if (_groundShade == GroundShade::Moving && purpose == DrawQueue::Purpose::Picture)
        queue.Add(Puff{.position = Owner().GetPosition() + Vector3{0, 0.02f, 0},
                       .radius = 0.55f,
                       .color = {0.05f, 0.02f, 0.05f, 0.5f},
                       .liesOnGround = true});
}

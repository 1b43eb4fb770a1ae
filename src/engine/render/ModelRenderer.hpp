#pragma once
#include "engine/render/Visual.hpp"

class Model;

/// How a thing darkens the ground at its foot.
enum class GroundShade {
    Standing, ///< by its shape, drawn anew when something is built or felled
    Moving,   ///< by a soft disc: people and animals
    None,
};
ENUM_NAMES(GroundShade, Standing, Moving, None)

/// Shows a model at its object's place.
class ModelRenderer final : public Visual {
public:
    DESCRIBED(ModelRenderer);

    Model* GetModel() const { return _model.Get(); }
    void SetModel(Model* model);
    /// A joint of the model: an object below this one that carries its part of the model, and that any code may turn.
    /// All joints are made together, when this component wakes or at the first call; what bears a joint's name already
    /// is taken for it. None when the model has no such joint.
    SceneObject* GetJoint(std::string_view name);
    /// Another object carries the joint's part from now on, such as a joint of a figure; none = this object.
    void SetJoint(std::string_view name, SceneObject* carrier);

    /// How far it has taken on one of its blend shapes, 0 to 100: a pile of sand that sinks.
    float GetBlendShapeWeight(int shape) const { return _blendWeights.at(shape); }
    void SetBlendShapeWeight(int shape, float weight) { _blendWeights.at(shape) = weight; }
    int CountBlendShapes() const { return int(_blendShapes.size()); }

protected:
    void OnWake() override;
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    void OnAfterRead();
    void MakeJoints();
    Matrix4 GetPose() const;

    // Authored
    Ref<Model> _model;
    GroundShade _groundShade = GroundShade::Standing;
    bool _throwsShadow = true;
    Color _secondColor;                ///< of its material
    std::vector<Vector3> _blendShapes; ///< each is the model at another scale; not for models with joints

    std::vector<Ref<SceneObject>> _joints; ///< in the model's order
    std::vector<float> _blendWeights;      ///< of the blend shapes
};

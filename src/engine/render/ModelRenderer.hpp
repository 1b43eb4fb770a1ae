#pragma once
#include "engine/render/Visual.hpp"

class Model;

/// How a thing darkens the ground at its foot.
enum class GroundShade {
    Standing, ///< for things that stay where they are: the dark spot has their exact shape
    Moving,   ///< for people and animals: the dark spot is a soft disc
    None,
};
ENUM_NAMES(GroundShade, Standing, Moving, None)

/// Shows a model at its object's place.
class ModelRenderer final : public Visual {
public:
    DESCRIBED(ModelRenderer);

    Ref<Model> GetModel() const { return _model; }
    void SetModel(Model* model);
    GroundShade GetGroundShade() const { return _groundShade; }
    /// False for signs, light and water.
    bool ThrowsShadow() const { return _throwsShadow; }
    /// The object that carries one part of the model, such as an arm: turn it, and the arm turns. None when the model
    /// has no joint of this name.
    SceneObject* GetJoint(std::string_view name);
    /// Lets `carrier` move the joint's part of the model, as the arm of a figure moves the sleeve of its coat. None:
    /// the part moves with this component's object.
    void SetJoint(std::string_view name, SceneObject* carrier);

    /// How far the model has changed into one of its blend shapes, 0 to 100. A pile of sand sinks this way.
    float GetBlendShapeWeight(int shape) const { return _blendWeights.at(shape); }
    void SetBlendShapeWeight(int shape, float weight);
    int CountBlendShapes() const { return int(_blendShapes.size()); }

protected:
    void OnWake() override;
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    void OnAfterRead();
    void MakeJoints();
    Vector3 GetBlendScale() const;
    Matrix4 GetPose() const;

    // Authored
    Ref<Model> _model;
    GroundShade _groundShade = GroundShade::Standing;
    bool _throwsShadow = true;
    Color _secondColor;                ///< its material gets this as "_SecondColor"
    std::vector<Vector3> _blendShapes; ///< how the model is scaled in each blend shape; not for models with joints

    std::vector<Ref<SceneObject>> _joints; ///< in the order of `Model::GetJoints`
    std::vector<float> _blendWeights;      ///< how far the model has changed into each blend shape, 0 to 100
};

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

protected:
    void OnWake() override;
    Bounds GetLocalBounds() const override;
    void AddTo(DrawQueue& queue) const override;

private:
    void MakeJoints();

    // Authored
    Ref<Model> _model;
    GroundShade _groundShade = GroundShade::Standing;
    bool _throwsShadow = true;

    std::vector<Ref<SceneObject>> _joints; ///< in the model's order
};

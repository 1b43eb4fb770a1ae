#include "engine/render/ModelRenderer.hpp"

/// Gives a model one shape while its own object is on, and another while that is off.
class SetBlendShapeOnActive final : public Component {
public:
    DESCRIBED(SetBlendShapeOnActive);

protected:
    void OnEnabled() override { SetWeight(_enableValue); }
    void OnDisabled() override { SetWeight(_disableValue); }

private:
    void SetWeight(float weight) const
    {
        if (!_target) return;
        if (_resetBlendShapes)
            for (int shape = 0; shape < _target->CountBlendShapes(); ++shape) _target->SetBlendShapeWeight(shape, 0);
        _target->SetBlendShapeWeight(_blendShapeID, weight);
    }

    Ref<ModelRenderer> _target;
    int _blendShapeID = 0;
    float _enableValue = 0, _disableValue = 0; ///< 0 to 100
    bool _resetBlendShapes = false;            ///< all others go to 0
};
DESCRIBE(SetBlendShapeOnActive) { FIELDS(_target, _blendShapeID, _enableValue, _disableValue, _resetBlendShapes); }

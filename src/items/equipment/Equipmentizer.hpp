#pragma once

#include "engine/object/Component.hpp"

class ModelRenderer;

/// Makes the model on the same object move with a figure, as clothes do: each part of the model follows the figure's
/// joint of the same name.
class Equipmentizer final : public Component {
public:
    DESCRIBED(Equipmentizer);

    void Equip(ModelRenderer& target);

protected:
    void OnFirstFrame() override;

private:
    ModelRenderer* FindOnAnimator() const;

    bool autoEquip = false; ///< attaches the model to `autoTarget` in the first frame
    /// Uses the figure with the name `_findName`, below the animator, in place of `autoTarget`.
    bool _findMeshOnAnimator = false;
    std::string _findName;
    Ref<ModelRenderer> autoTarget;
};

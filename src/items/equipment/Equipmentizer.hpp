#pragma once

#include "engine/object/Component.hpp"

class ModelRenderer;

/// Lets the model beside it move with a figure, as clothes do: each of its parts follows the figure's joint of the same
/// name.
class Equipmentizer final : public Component {
public:
    DESCRIBED(Equipmentizer);

    void Equip(ModelRenderer& target);

protected:
    void OnFirstFrame() override;

private:
    ModelRenderer* FindOnAnimator() const;

    bool autoEquip = false;           ///< in its first frame
    bool _findMeshOnAnimator = false; ///< the figure is the object `_findName` of the animator above, not `autoTarget`
    std::string _findName;
    Ref<ModelRenderer> autoTarget;
};

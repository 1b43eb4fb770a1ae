#include "engine/render/ModelRenderer.hpp"
#include "items/equipment/Equipmentizer.hpp"
#include "spare/ui/previews/ISkin.hpp"

/// Puts the previewed piece of wear onto the joints of the previewed character.
class SkinnedWearPreview final : public Component, public IPreview {
public:
    DESCRIBED(SkinnedWearPreview);
    void SetWearPreview(const ISkin&, SceneObject& target) override
    {
        const Ref<ModelRenderer> body = target.GetComponentInChildren<ModelRenderer>(SceneObject::Search::All);
        Ref(Owner().GetComponentInChildren<Equipmentizer>(SceneObject::Search::All))->Equip(*body);
    }
};
DESCRIBE(SkinnedWearPreview) {}

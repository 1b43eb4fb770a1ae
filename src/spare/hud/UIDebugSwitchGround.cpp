#include "engine/data/Scenes.hpp"
#include "engine/render/MaterialAsset.hpp"
#include "engine/render/ModelRenderer.hpp"

/// Tries one look after the other on the models whose objects have the tag "Floor".
class UIDebugSwitchGround final : public Component {
public:
    DESCRIBED(UIDebugSwitchGround);

    void SwitchMaterial()
    {
        if (_materials.empty()) return;
        _num = (_num + 1) % _materials.size();
        for (const SceneObject* floor : Scenes::FindTagged("Floor"))
            if (auto* const renderer = floor->GetComponent<ModelRenderer>())
                renderer->material = _materials[_num]->Get();
    }

private:
    std::vector<Ref<MaterialAsset>> _materials;

    std::size_t _num = 0;
};

DESCRIBE(UIDebugSwitchGround)
{
    FIELDS(_materials);
    OPERATIONS(SwitchMaterial);
}

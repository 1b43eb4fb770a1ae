#include "engine/render/MaterialAsset.hpp"
#include "engine/render/Visual.hpp"

namespace {

/// Gives the visual beside it a look from the start, such as that of glass.
class AuthoredMaterial final : public Component {
public:
    DESCRIBED(AuthoredMaterial);

protected:
    void OnWake() override
    {
        if (Visual* const visual = Owner().GetComponent<Visual>(); visual && _material)
            visual->material = _material->Get();
    }

private:
    Ref<MaterialAsset> _material;
};
DESCRIBE(AuthoredMaterial) { FIELDS(_material); }

}

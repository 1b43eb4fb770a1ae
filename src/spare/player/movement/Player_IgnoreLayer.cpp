#include "engine/object/Component.hpp"
#include "engine/physics/Physics.hpp"
#include <bit>

/// Lets two layers pass through each other, from its first frame until it is switched off.
class Player_IgnoreLayer final : public Component {
public:
    DESCRIBED(Player_IgnoreLayer);

protected:
    void OnFirstFrame() override { SetIgnored(true); }
    void OnDisabled() override { SetIgnored(false); }

private:
    void SetIgnored(bool isIgnored) const
    {
        if (_layer.bits != 0 && _layerTwo.bits != 0)
            Physics::IgnoreLayers(GetLayer(_layer), GetLayer(_layerTwo), isIgnored);
    }
    static int GetLayer(LayerMask mask) { return std::countr_zero(unsigned(mask.bits)); }

    LayerMask _layer{0}, _layerTwo{0}; ///< one layer each
};
DESCRIBE(Player_IgnoreLayer) { FIELDS(_layer, _layerTwo); }

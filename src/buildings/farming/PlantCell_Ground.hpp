#pragma once
#include "engine/object/Component.hpp"

class Visual;

/// The soil of a crop cell, which darkens as it gets wet.
class PlantCell_Ground final : public Component {
public:
    DESCRIBED(PlantCell_Ground);
    void SetWetness(float wetness); ///< 0 to 1

private:
    Ref<Visual> _renderer; ///< its second colour is that of wet soil
};

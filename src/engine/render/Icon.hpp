#pragma once
#include "engine/math/Vector3.hpp"
#include "engine/object/Asset.hpp"

class Model;

/// A small picture of a model for the interface.
class Icon final : public Asset {
public:
    DESCRIBED(Icon);
    Ref<Model> model;
    Vector3 rotation{20, 25, 0}; ///< of the model, degrees; long tools also turn by 60 about z
    float zoom = 1;              ///< above 1 shows only a part: head and shoulders of a person
    Vector3 offset;              ///< of that part from the model's middle, metres
};

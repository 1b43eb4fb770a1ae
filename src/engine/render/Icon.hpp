#pragma once
#include "engine/object/Asset.hpp"

class Model;

/// A small picture of a model for the interface.
class Icon final : public Asset {
public:
    DESCRIBED(Icon);
    Ref<Model> model;
    float fromRight = 24; ///< where the camera stands, degrees from the model's front; 60 for long tools
    float fromAbove = 20;
    bool isPortrait = false; ///< only head and shoulders of a person, cut round below
};

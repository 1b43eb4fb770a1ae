#pragma once
#include "engine/canvas/drawing/Sprite.hpp"

class Model;

/// A sprite that shows a model of the game. Its picture is taken when it is first drawn.
class Icon final : public Sprite {
public:
    DESCRIBED(Icon);
    Icon() { _layers.push_back({.icon = this}); }

    Ref<Model> model;
    float fromRight = 24; ///< where the camera stands, degrees from the model's front; 60 for long tools
    float fromAbove = 20;
    bool isPortrait = false; ///< only head and shoulders of a person, cut round below
    bool isLarge = false;    ///< three times as fine, for a picture of half the screen; three can be shown at a time
};

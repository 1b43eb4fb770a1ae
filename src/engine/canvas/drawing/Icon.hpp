#pragma once
#include "engine/canvas/drawing/Sprite.hpp"

class Model;

/// A sprite that shows a model of the game. Its picture is taken when it is first drawn.
class Icon final : public Sprite {
public:
    DESCRIBED(Icon);
    Icon() { _layers.push_back({.icon = this}); }

    Ref<Model> model;
    float fromRight = 24; ///< degrees from the model's front to the camera; 60 for long tools
    float fromAbove = 20;
    bool isPortrait = false; ///< shows only a person's head and shoulders, with a round lower edge
    /// Draws it three times as finely, for pictures as large as half the screen. At most three can show at once.
    bool isLarge = false;
};

#pragma once
#include "engine/canvas/drawing/Sprite.hpp"

class Model;

/// A sprite that shows a 3D model. The model's picture is taken when the icon is first drawn.
class Icon final : public Sprite {
public:
    DESCRIBED(Icon);
    Icon() { _layers.push_back({.icon = this}); }

    Ref<Model> model;
    float fromRight = 24; ///< degrees: 0 shows the model's front, 90 its side; long tools look best at 60
    float fromAbove = 20;
    bool isPortrait = false; ///< shows only a person's head and shoulders, with a round lower edge
    /// Draws the icon three times as finely, for pictures as large as half the screen. At most three large icons can be
    /// shown at once.
    bool isLarge = false;
};

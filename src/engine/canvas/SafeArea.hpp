#pragma once
#include "engine/canvas/ElementPart.hpp"

/// Keeps its element within the part of the screen that no notch or rounded corner covers. Its object must be a child
/// of the canvas's object.
class SafeArea final : public ElementPart {
public:
    DESCRIBED(SafeArea);

protected:
    void OnWake() override;

private:
    void Follow();
};

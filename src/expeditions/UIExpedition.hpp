#pragma once
#include "ui/UIElement.hpp"

/// The part of the HUD that leads to the world map. It has no buttons yet.
class UIExpedition final : public UIElement {
public:
    DESCRIBED(UIExpedition);
    static inline Event<> onMapClick; ///< the player asks for the map
    /// For cutscenes; it stays shown. Real seconds.
    void FadeTo(float alpha, float seconds);
};

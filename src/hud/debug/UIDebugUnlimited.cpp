/*
 * Holds the switches that give the hoover endless space and the flamethrower endless fuel. The
 * base class keeps the state and draws the button, while each subclass supplies a label and passes
 * the state to its part of the player.
 */
#include "hud/debug/UIDebugUnlimited.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "hud/debug/ButtonData.hpp"
#include "obstacles/flamethrower/FlamethrowerFuel.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "player/PlayerRoot.hpp"

DESCRIBE(UIDebugUnlimited)
{
    FIELDS(_textButton, _image);
    OPERATIONS(Switch);
}

void UIDebugUnlimited::SetValue(bool isUnlimited)
{
    // Stored before `UpdateValue` is called, because the subclasses read it through `IsUnlimited`.
    // An unchanged value is still passed on.
    _isUnlimited = isUnlimited;
    _image->SetColor(isUnlimited ? ButtonData::enableColor : ButtonData::disableColor);
    _textButton->SetText(Label() + (isUnlimited ? "\n(on)" : "\n(off)"));
    UpdateValue();
}

class UIDebugUnlimitedFlamethrower final : public UIDebugUnlimited {
public:
    DESCRIBED(UIDebugUnlimitedFlamethrower);

protected:
    std::string Label() const override { return "Flame\n∞"; }
    void UpdateValue() const override
    {
        // Without the part nothing is passed on; the state stays in the switch until `SetValue`
        // runs again.
        if (const Ref fuel = PlayerRoot::FindPart<FlamethrowerFuel>()) fuel->SetInfinity(IsUnlimited());
    }
};
DESCRIBE(UIDebugUnlimitedFlamethrower) {}

class UIDebugUnlimitedHoover final : public UIDebugUnlimited {
public:
    DESCRIBED(UIDebugUnlimitedHoover);

protected:
    std::string Label() const override { return "Hoover ∞"; }
    void UpdateValue() const override
    {
        if (const Ref gun = PlayerRoot::FindPart<Player_DiggingSand>()) gun->SetUnlimitedSpace(IsUnlimited());
    }
};
DESCRIBE(UIDebugUnlimitedHoover) {}

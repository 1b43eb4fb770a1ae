/*
 * Applies one of two presets to a button's picture and text, and lets the button be pressed only
 * in the `Enable` state.
 */
#include "ui/widgets/UIButtonEnableSwitch.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"

DESCRIBE(UIButtonEnableSwitch::StatePreset) { FIELDS(sprite, colorText, isBold); }
DESCRIBE(UIButtonEnableSwitch)
{
    FIELDS(_currentState, _enableState, _disableState, _button, _image, _text);
    OPERATIONS(SetState);
}

void UIButtonEnableSwitch::SetState(State state)
{
    const StatePreset& preset = state == State::Enable ? _enableState : _disableState;
    _currentState = state;
    _button->SetInteractive(state == State::Enable);
    _image->SetSprite(preset.sprite);
    _text->SetColor(preset.colorText);
    // Changes a copy of the present style, so everything but the boldness stays as it was.
    TextStyle style = _text->GetStyle();
    style.isBold = preset.isBold;
    _text->SetStyle(style);
}

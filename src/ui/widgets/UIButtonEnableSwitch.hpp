/*
 * Declares a component that keeps two presets of sprite, text colour and boldness, and switches a
 * button between them.
 */
#pragma once
#include "engine/object/Component.hpp"

class Button;
class Image;
class Sprite;
class Text;

/// A button with one look for each of two states.
class UIButtonEnableSwitch final : public Component {
public:
    DESCRIBED(UIButtonEnableSwitch);
    enum class State : int { Enable, Disable };
    struct StatePreset {
        Ref<Sprite> sprite;
        Color colorText;
        bool isBold = true;
        DESCRIBED(StatePreset);
    };
    void SetState(State state);

private:
    // The state last set. `SetState` does not compare with it, so setting the same state again
    // applies its preset again.
    State _currentState = State::Enable;
    StatePreset _enableState, _disableState;
    Ref<Button> _button;
    Ref<Image> _image;
    Ref<Text> _text;
};
ENUM_NAMES(UIButtonEnableSwitch::State, Enable, Disable)

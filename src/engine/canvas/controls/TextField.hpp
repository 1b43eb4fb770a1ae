#pragma once
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Control.hpp"
#include "engine/canvas/touch/TouchHandlers.hpp"
#include "engine/input/Keyboard.hpp"

/// One line of text that the player writes. A touch begins the writing; Enter, Escape or a touch elsewhere ends it.
class TextField final : public Control, public IClickHandler {
public:
    DESCRIBED(TextField);
    SceneEvent<std::string> onValueChanged;
    SceneEvent<std::string> onEndEdit;

    enum class Kind { Anything, Integer, Number };
    const std::string& GetText() const { return _text; }
    /// Does nothing when the text does not fit the field's kind or length.
    void SetText(const std::string& text);
    void BeginEdit();
    void EndEdit();

    void OnClick() override;

protected:
    void OnWake() override;
    void OnDisabled() override;

private:
    void OnTouch(Element* touched);
    void OnKey(Key key);
    void OnTyped(const std::string& text);
    void Change(std::string text, std::size_t caret);
    bool Fits(const std::string& text) const;
    void Show();
    Routine Blink();

    std::string _text;
    Kind _kind = Kind::Anything;
    int _mostCharacters = 0;  ///< 0 = any number
    Ref<Text> _label;         ///< shows the text
    Ref<SceneObject> _hint;   ///< shown while the field is empty
    Ref<Element> _caretImage; ///< must be a child of the label

    bool _isWriting = false;
    RoutineId _blinking = 0;
    std::size_t _caret = 0; ///< index in `_text` at which the next letter is inserted
};
ENUM_NAMES(TextField::Kind, Anything, Integer, Number)

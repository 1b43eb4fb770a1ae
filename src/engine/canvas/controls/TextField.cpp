/*
 * Edits one line of UTF-8 text with a caret that is a byte index. BeginEdit claims the shared
 * keyboard and starts the blinking; until EndEdit gives both up, typed text and keys are turned
 * into a new text and caret for Change, which stores, shows and then announces them. Text from
 * outside or from typing must pass Fits first.
 */
#include "engine/canvas/controls/TextField.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include <algorithm>

DESCRIBE(TextField)
{
    FIELDS(_text, _kind, _mostCharacters, _label, _hint, _caretImage, onValueChanged, onEndEdit);
    OPERATIONS(SetText, BeginEdit, EndEdit);
}

static bool ContinuesCharacter(char byte) { return (byte & 0xC0) == 0x80; } // UTF-8

// Steps back to the first byte of the character before `place`; 0 stays 0. With a one-byte letter
// and then a two-byte one, 3 goes over the continuation byte at 2 and stops at 1.
static std::size_t GetPrevious(const std::string& text, std::size_t place)
{
    while (place > 0 && ContinuesCharacter(text[--place])) {
    }
    return place;
}

static std::size_t GetNext(const std::string& text, std::size_t place)
{
    // The last step may read `text[size()]`, which is a null character in a std::string and ends
    // the loop.
    while (place < text.size() && ContinuesCharacter(text[++place])) {
    }
    return std::min(place, text.size());
}

void TextField::OnWake()
{
    Engine::Get().Shared<TouchRouter>().onTouch.Add(this, &TextField::OnTouch);
    Keyboard& keyboard = Engine::Get().Shared<Keyboard>();
    keyboard.onKey.Add(this, &TextField::OnKey);
    keyboard.onText.Add(this, &TextField::OnTyped);
    Show();
}

void TextField::OnDisabled()
{
    EndEdit();
    Control::OnDisabled();
}

// ---- Begin and end

void TextField::OnClick()
{
    if (IsInteractive()) BeginEdit();
}

void TextField::BeginEdit()
{
    if (_isWriting || !IsLive()) return;
    _isWriting = true;
    _caret = _text.size();
    Engine::Get().Shared<Keyboard>().SetWriter(this);
    _blinking = StartRoutine(Blink());
}

void TextField::EndEdit()
{
    // Clearing the flag first makes a nested call harmless, such as one from OnDisabled while a
    // handler of `onEndEdit` runs. It also lets Show hide the caret.
    if (!std::exchange(_isWriting, false)) return;
    StopRoutine(_blinking);
    Keyboard& keyboard = Engine::Get().Shared<Keyboard>();
    // If another writer has taken the keyboard in the meantime, it must keep it.
    if (keyboard.IsWriter(*this)) keyboard.SetWriter(nullptr);
    Show();
    onEndEdit(_text);
}

void TextField::OnTouch(Element* touched)
{
    if (_isWriting && !(touched && touched->Owner().IsChildOf(Owner()))) EndEdit();
}

// ---- Writing

void TextField::SetText(const std::string& text)
{
    if (text != _text && Fits(text)) Change(text, text.size());
}

void TextField::OnTyped(const std::string& text)
{
    if (!_isWriting) return;
    std::string longer = _text;
    longer.insert(_caret, text);
    if (Fits(longer)) Change(std::move(longer), _caret + text.size());
}

void TextField::OnKey(Key key)
{
    if (!_isWriting) return;
    if (key == Key::Enter || key == Key::Escape) return EndEdit();
    const std::size_t previous = GetPrevious(_text, _caret), next = GetNext(_text, _caret);
    if (key == Key::Left) _caret = previous;
    if (key == Key::Right) _caret = next;
    if (key == Key::Home) _caret = 0;
    if (key == Key::End) _caret = _text.size();
    // At the start of the text `previous` equals `_caret`, so nothing is erased and Change raises
    // no event. Erasing skips Fits, because a text that fits still fits with one character less.
    if (key == Key::Backspace) return Change(std::string(_text).erase(previous, _caret - previous), previous);
    if (key == Key::Delete) return Change(std::string(_text).erase(_caret, next - _caret), _caret);
    Show();
}

void TextField::Change(std::string text, std::size_t caret)
{
    // The caret must be set before Show, which places the caret image by it.
    _caret = caret;
    const bool isNew = text != _text;
    _text = std::move(text);
    Show();
    if (isNew) onValueChanged(_text);
}

bool TextField::Fits(const std::string& text) const
{
    const auto count = [&](auto isCounted) { return int(std::count_if(text.begin(), text.end(), isCounted)); };
    const int characters = int(text.size()) - count(ContinuesCharacter);
    if (_mostCharacters > 0 && characters > _mostCharacters) return false;
    if (_kind == Kind::Anything) return text.find('\n') == text.npos;
    const int digits = count([](char c) { return c >= '0' && c <= '9'; });
    const int points = count([](char c) { return c == '.'; });
    // The sum equals the length only if no other character occurs: "-1.5" gives 1 + 1 + 2 = 4,
    // while "1-2" gives 2 instead of 3. An empty text and a lone "-" pass, so that a number can be
    // typed from its first character.
    return text.starts_with('-') + points + digits == characters && points <= (_kind == Kind::Number ? 1 : 0);
}

// ---- Look

void TextField::Show()
{
    if (_hint) _hint->SetActive(_text.empty() && !_isWriting);
    if (_label) _label->SetText(_text);
    if (!_caretImage) return;
    _caretImage->Owner().SetActive(_isWriting);
    if (!_label) return;
    const Rect rect = _label->GetRect();
    const Vector2 place = _label->GetLayout()->CaretAt(_caret);
    const Vector2 size{_caretImage->GetSize().x, _label->GetFontSize()};
    constexpr float belowLine = 0.2f; // share of the letters' size
    _caretImage->SetRectInParent({rect.position + place - Vector2{size.x / 2, size.y * belowLine}, size});
}

// Each round shows the caret for 0.5 seconds and hides it for 0.3. Typing calls Show as well, so
// the caret reappears at once during the hidden part.
Routine TextField::Blink()
{
    while (true) {
        Show();
        co_await UnscaledSeconds{0.5f};
        if (_caretImage) _caretImage->Owner().SetActive(false);
        co_await UnscaledSeconds{0.3f};
    }
}

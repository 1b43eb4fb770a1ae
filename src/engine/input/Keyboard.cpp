/*
 * Sends keys either to the text field being edited or to the game, where the held arrow keys and
 * WASD become one touch with the index `Touch::keys`. Whatever changes `_held` calls `MoveStick`
 * afterwards, which compares the new direction with `_isStickDown` and reports a press, move or
 * release to Input.
 */
#include "engine/input/Keyboard.hpp"
#include "engine/Engine.hpp"
#include "engine/input/Input.hpp"
#include "engine/platform/Screen.hpp"
#include <algorithm>

Keyboard::Keyboard()
{
    Engine::Get().onFocus.Add(this, [this](bool hasFocus) {
        if (!hasFocus) _held.clear(), MoveStick();
    });
    Screen::OnChanged().Add(this, [this] {
        // No release is reported: Input takes a second press of the key touch as a new starting
        // point.
        _isStickDown = false; // it begins anew in the new middle
        MoveStick();
    });
}

void Keyboard::Press(Key key)
{
    if (_writer) return onKey(key);
    if (!_held.insert(key).second) return; // a key that is held repeats
    MoveStick();
    onPress.RaiseGuarded(key);
}

void Keyboard::Release(Key key)
{
    _held.erase(key);
    MoveStick();
}

void Keyboard::Type(const std::string& text)
{
    if (_writer) onText(text);
}

void Keyboard::SetWriter(const Object* writer)
{
    _writer = writer;
    _held.clear();
    MoveStick();
}

void Keyboard::MoveStick()
{
    constexpr float reach = 0.075f; // share of the screen's shorter side
    const auto isHeld = [this](Key arrow, Key letter) {
        return float(_held.contains(arrow) || _held.contains(letter));
    };
    const Vector2 direction{isHeld(Key::Right, Key::D) - isHeld(Key::Left, Key::A),
                            isHeld(Key::Up, Key::W) - isHeld(Key::Down, Key::S)};
    const float shortSide = std::min(Screen::Size().x, Screen::Size().y);
    const Vector2 rest = Screen::Size() / 2;
    // On a screen of 1920 x 1080, Right puts the finger 81 pixels right of the middle, at (1041,
    // 540). Diagonals reach equally far. Opposite keys cancel out and lift the finger.
    const Vector2 finger = rest + direction.Normalized() * reach * shortSide;

    Input& input = Engine::Get().Shared<Input>();
    const bool wasDown = std::exchange(_isStickDown, direction != Vector2{});
    if (_isStickDown && !wasDown) input.Press(Touch::keys, rest);
    if (_isStickDown) input.Move(Touch::keys, finger);
    if (!_isStickDown && wasDown) input.Release(Touch::keys, rest);
}

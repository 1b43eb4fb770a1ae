#pragma once
#include "engine/object/Event.hpp"
#include <set>

/// The keys that the game knows. A letter means the key at that letter's place on an English keyboard.
enum class Key { Left, Right, Up, Down, A, D, W, S, Backspace, Delete, Home, End, Enter, Escape, F12, Q };

/// Arrow keys and WASD act like a finger on the on-screen stick. While the player edits a text field, all keys go to
/// that field.
class Keyboard final : public Object {
public:
    Keyboard();

    // Called by the window and by tests
    void Press(Key key);
    void Release(Key key);
    void Type(const std::string& text);

    Event<Key> onPress; ///< raised only while no text field is being edited
    Event<Key> onKey;   ///< raised only while a text field is being edited, and so is `onText`
    Event<std::string> onText;
    void SetWriter(const Object* writer);
    bool IsWriter(const Object& object) const { return _writer == &object; }
    bool HasWriter() const { return bool(_writer); }

private:
    void MoveStick();

    std::set<Key> _held;
    bool _isStickDown = false;
    Ref<const Object> _writer;
};

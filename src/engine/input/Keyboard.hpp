#pragma once
#include "engine/object/Event.hpp"
#include <set>

/// The keys named by what they do here; the letters by their place on the keyboard.
enum class Key { Left, Right, Up, Down, A, D, W, S, Backspace, Delete, Home, End, Enter, Escape, F12, Q };

/// Arrow keys and WASD act as a finger on a stick. While somebody writes, all keys write.
class Keyboard final : public Object {
public:
    Keyboard();

    // The window and tests report
    void Press(Key key);
    void Release(Key key);
    void Type(const std::string& text);

    Event<Key> onPress; ///< while nobody writes
    Event<Key> onKey;   ///< only while somebody writes, like `onText`
    Event<std::string> onText;
    void SetWriter(const Object* writer);
    bool IsWriter(const Object& object) const { return _writer == &object; }

private:
    void MoveStick();

    std::set<Key> _held;
    bool _isStickDown = false;
    Ref<const Object> _writer;
};

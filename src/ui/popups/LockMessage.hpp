#pragma once
#include "engine/math/Vector3.hpp"
#include "engine/object/Ref.hpp"

class Popup;
class SceneObject;
class Sprite;

/// Says at a place in the world why something cannot be done.
class LockMessage final : public Object {
public:
    struct Reason {
        std::string text;
        std::string text2 = {}; ///< a second line, below `text`
        Ref<Sprite> icon = {};  ///< none = a lock
    };
    /// Shows the message for `seconds` unscaled seconds. False in a scene without popups. `carrier`: takes it along.
    bool Show(const Reason& reason, Vector3 position, float seconds, SceneObject* carrier = nullptr);
    /// Whether the latest message can still be seen.
    bool IsShown() const { return bool(_popup); }

private:
    Ref<Popup> _popup;
};

#include "engine/object/Component.hpp"

/// A note of those who author scenes.
class DebugComment final : public Component {
public:
    DESCRIBED(DebugComment);

private:
    std::string _text;
};
DESCRIBE(DebugComment) { FIELDS(_text); }

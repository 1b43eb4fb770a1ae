#include "engine/object/Component.hpp"

/// Keeps the place of a display of the village's mood. It shows nothing.
class UIHappiness final : public Component {
public:
    DESCRIBED(UIHappiness);
};
DESCRIBE(UIHappiness) {}

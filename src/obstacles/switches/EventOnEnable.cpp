#include "engine/object/Component.hpp"

/// Makes the scene's calls when its object is switched on or off.
class EventOnEnable final : public Component {
public:
    DESCRIBED(EventOnEnable);

protected:
    void OnEnabled() override { _eventOnEnable(); }
    void OnDisabled() override { _eventOnDisable(); }

private:
    SceneEvent<> _eventOnEnable, _eventOnDisable;
};
DESCRIBE(EventOnEnable) { FIELDS(_eventOnEnable, _eventOnDisable); }

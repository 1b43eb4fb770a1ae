#include "engine/object/Component.hpp"

/// Says of a piece of the pipe how long it is and which its two looks are. It does nothing itself.
class WaterPipe final : public Component {
public:
    DESCRIBED(WaterPipe);

private:
    int _size = 1; ///< 1 to 20
    Ref<SceneObject> _brokenPart, _buildPart;
};
DESCRIBE(WaterPipe) { FIELDS(_size, _brokenPart, _buildPart); }

#include "engine/canvas/Canvas.hpp"

/// Says how the canvas beside it is seen. There is one camera, and the interface needs none: so `UI` lies on the
/// screen, and the others stand in the world.
class CanvasSetCamera final : public Component {
public:
    DESCRIBED(CanvasSetCamera);
    enum class Type : int { Main, UI, WorldUI };

protected:
    void OnFirstFrame() override
    {
        Require<Canvas>().SetPlace(_type == Type::UI ? Canvas::Place::Screen : Canvas::Place::World);
    }

private:
    Type _type = Type::Main;
};
ENUM_NAMES(CanvasSetCamera::Type, Main, UI, WorldUI)
DESCRIBE(CanvasSetCamera) { FIELDS(_type); }

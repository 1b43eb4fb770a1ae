#pragma once
#include "engine/math/Vector3.hpp"
#include "engine/object/Component.hpp"

class Ground;
class Model;

/// Draws things with another model where watering has turned the ground green: dry crowns turn green, bare walls wear
/// ivy. Only the picture changes, so both models should have about the same size. A scene has only one such component,
/// on the object of its `Ground`.
class WateredLooks final : public Component {
public:
    DESCRIBED(WateredLooks);
    struct Look {
        Ref<Model> dry, green;
        DESCRIBED(Look);
    };

    /// The model to draw in place of `model` at this place in the world.
    static const Model& Choose(const Model& model, Vector3 place);

protected:
    void OnWake() override;

private:
    void OnAfterRead() const;

    std::vector<Look> _looks; // authored

    Ref<Ground> _ground;
};

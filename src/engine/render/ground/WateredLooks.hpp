#pragma once
#include "engine/math/Vector3.hpp"
#include "engine/object/Component.hpp"

class Ground;
class Model;

/// Stands beside a `Ground`. Where watering has turned the ground green, things are drawn with another model. Dry
/// crowns turn green, bare walls wear ivy. Only the picture changes, so both models should be of about one size. One in
/// a scene.
class WateredLooks final : public Component {
public:
    DESCRIBED(WateredLooks);
    struct Look {
        Ref<Model> dry, green;
        DESCRIBED(Look);
    };

    /// The model to draw in place of this one at that place in the world.
    static const Model& Choose(const Model& model, Vector3 place);

protected:
    void OnWake() override;

private:
    void OnAfterRead() const;

    std::vector<Look> _looks; // authored

    Ref<Ground> _ground;
};

#pragma once
#include "cutscenes/bike/BikeCutscene.hpp"

class Visual;

/// A ride that ends with the player standing beside his bike.
class BikeArrival : public BikeCutscene {
public:
    DESCRIBED(BikeArrival);

protected:
    /// Like `SetRiding`, but during the ride it also hides `_panel` and `_circleSprites`, which mark the bike's place.
    void SetArriving(bool isArriving);
    /// Brings bike and rider to rest within `fade` seconds.
    void Park(float fade) const;

private:
    Ref<SceneObject> _panel; ///< hidden during the ride; may be missing
    std::vector<Ref<Visual>> _circleSprites;

    bool _needActivatePanel = false;
};

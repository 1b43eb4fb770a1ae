#pragma once
#include "cutscenes/bike/BikeCutscene.hpp"

class Visual;

/// A ride that ends with the player standing beside his bike.
class BikeArrival : public BikeCutscene {
public:
    DESCRIBED(BikeArrival);

protected:
    /// Like `SetRiding`, with all that marks the bike's place out of sight meanwhile.
    void SetArriving(bool isArriving);
    /// Bike and rider come to rest within so many seconds.
    void Park(float fade) const;

private:
    Ref<SceneObject> _panel; ///< may be missing; one that was off stays off
    std::vector<Ref<Visual>> _circleSprites;

    bool _needActivatePanel = false;
};

#pragma once
#include "engine/object/Component.hpp"

/// The jet of water that falls into the collector. It gets shorter as the collector fills.
class WaterFallFx final : public Component {
public:
    DESCRIBED(WaterFallFx);
    void Play();
    void Stop();
    void SetLevel(float share);

private:
    Vector3 GetFlowScale() const;

    bool _isRunning = false;
    float _waterLevel = 0;
};

#pragma once
#include "engine/object/Component.hpp"

/// The jet that falls into the collector: the fuller that is, the shorter.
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

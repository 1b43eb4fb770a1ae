#pragma once
#include "engine/object/Component.hpp"

/// Tells the scene when this object comes into the camera's view or leaves it.
class RendererVisibleCallback final : public Component {
public:
    DESCRIBED(RendererVisibleCallback);
    Event<bool> OnVisibleStateChanged;

protected:
    void OnWake() override;

private:
    void Signal(bool visible);

    bool _trackChilds = false; ///< also reports each visible object below this one
    /// After a report, further changes are not reported for this many seconds. Below 0 = every change is reported.
    float _signalDelay = 0;
    SceneEvent<> _onBecameInvisible, _onBecomeVisible;

    double _lastSignalTime = 0; ///< despite the name, the time from which changes are reported again
};

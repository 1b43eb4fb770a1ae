#pragma once
#include "engine/object/Component.hpp"

/// Tells when what its object shows comes into the camera's view or leaves it.
class RendererVisibleCallback final : public Component {
public:
    DESCRIBED(RendererVisibleCallback);
    Event<bool> OnVisibleStateChanged; ///< after the scene's calls

protected:
    void OnWake() override;

private:
    void Signal(bool visible);

    bool _trackChilds = false; ///< also of each thing below it
    float _signalDelay = 0;    ///< seconds after a signal in which changes are dropped; below 0 = none are
    SceneEvent<> _onBecameInvisible, _onBecomeVisible;

    double _lastSignalTime = 0; ///< game time before which it is silent
};

#pragma once
#include "engine/object/Component.hpp"

/// A mark that swells now and then, to draw the eye.
class PointAnimation final : public Component {
public:
    DESCRIBED(PointAnimation);

    /// Only shows or hides the mark: the animation goes on.
    void SetEnableAnimation(bool enable) { _point->SetActive(enable); }

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    /// Show or hide the mark at the start; with both it is hidden.
    bool _activateOnStart = false, _deactivateOnStart = false;
    int _loops = -1;            ///< how often the mark swells; -1 = endless
    float _delayRestart = 2.5f; ///< seconds from one swell to the next
    Ref<SceneObject> _point;
};

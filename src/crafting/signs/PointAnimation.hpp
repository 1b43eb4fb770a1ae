#pragma once
#include "engine/object/Component.hpp"

/// A mark that swells now and then, to draw the eye.
class PointAnimation final : public Component {
public:
    DESCRIBED(PointAnimation);

    /// Only shows or hides the mark: its beat goes on.
    void SetEnableAnimation(bool enable) { _point->SetActive(enable); }

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    bool _activateOnStart = false, _deactivateOnStart = false; ///< with both it is hidden
    int _loops = -1;                                           ///< -1 = endless
    float _delayRestart = 2.5f;                                ///< seconds from one swell to the next
    Ref<SceneObject> _point;
};

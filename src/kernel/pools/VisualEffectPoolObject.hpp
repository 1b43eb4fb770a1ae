#pragma once
#include "kernel/pools/PoolObject.hpp"
#include <optional>

/// An effect from a pool that can give itself back once its last particle is gone.
class VisualEffectPoolObject final : public PoolObject {
public:
    DESCRIBED(VisualEffectPoolObject);

    void Play();
    /// Plays once and gives itself back.
    void PlayImpact();
    void SetStopActionRecycle();
    /// Stops the effect, and gives the object back once its last particle is gone.
    void StopAndDestroy();
    void OnGetFromPool() override;

protected:
    void OnWake() override;
    /// Or it would play again whenever the object on which it hangs is switched on.
    void OnDisabled() override { GiveBackIfDue(); }

private:
    void GiveBackIfDue();
    bool _useStopCallbackForRecycle = false;
    std::optional<bool> _isLooping; ///< whether the template's particles loop; none = not read yet
};

#pragma once
#include "engine/object/Component.hpp"

class GameplayAttributes;

/// Notices that the joystick is only held by accident: then the player has moved for a long time without a stop.
class AfkChecker final : public Component {
public:
    DESCRIBED(AfkChecker);
    float AFKTime() const { return _AFKTime; } ///< seconds for which he has moved without a stop
    bool IsAFK() const { return _AFKTime > afkAfter; }
    void UpdateAFKState();
    void ResetAfkState() { _AFKTime = 0; }

protected:
    void OnWake() override;
    void OnFrame() override;

private:
    static constexpr float afkAfter = 30; ///< seconds without a stop until `IsAFK` is true

    float _AFKTime = 0;
    Ref<GameplayAttributes> _atrrs;
};

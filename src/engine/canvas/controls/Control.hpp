#pragma once
#include "engine/canvas/ElementPart.hpp"

/// Something that the player uses with a finger. A control smaller than `leastTouchSize` also takes touches just beside
/// it.
class Control : public ElementPart {
public:
    DESCRIBED(Control);
    static constexpr float leastTouchSize = 88; ///< units

    /// Whether the player can use the control. Code always can.
    bool IsInteractive() const { return _isInteractive && !_isLocked; }
    void SetInteractive(bool value);
    /// Keeps the player from using the control for a while, whatever `SetInteractive` says meanwhile.
    void SetLocked(bool value);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void UpdateTouchSize();

    bool _isInteractive = true;
    bool _isLocked = false;
};

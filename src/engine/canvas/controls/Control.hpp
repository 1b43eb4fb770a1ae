#pragma once
#include "engine/canvas/ElementPart.hpp"

/// Something that the player uses with a finger. A control smaller than `leastTouchSize` also takes touches just beside
/// it.
class Control : public ElementPart {
public:
    DESCRIBED(Control);
    static constexpr float leastTouchSize = 88; ///< units

    /// Whether the player can use the control. Code always can.
    bool IsInteractive() const { return _isInteractive; }
    void SetInteractive(bool value);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void UpdateTouchSize();

    bool _isInteractive = true;
};

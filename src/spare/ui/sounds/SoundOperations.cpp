#include "engine/object/Component.hpp"
#include "sounds/UISounds.hpp"

// Interface sounds for the events of authored controls.

class UISoundsHandler final : public Component {
public:
    DESCRIBED(UISoundsHandler);
    void PlaySelectSound() { UISounds::Instance().PlaySelectSound(); }
};
DESCRIBE(UISoundsHandler) { OPERATIONS(PlaySelectSound); }

class PurchaseSlotAudio final : public Component {
public:
    DESCRIBED(PurchaseSlotAudio);
    void PlayBuySound() { UISounds::Instance().PlayBuySound(); }
};
DESCRIBE(PurchaseSlotAudio) { OPERATIONS(PlayBuySound); }

/// Scenes may carry it. The mixer itself sees to it that not too many voices sound at once.
class VoiceLimiter final : public Component {
public:
    DESCRIBED(VoiceLimiter);
};
DESCRIBE(VoiceLimiter) {}

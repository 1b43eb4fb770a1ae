#pragma once
#include "engine/object/Component.hpp"

class Group;
class OffersService;

/// The gift at the edge of the screen, which opens the list of offers. It is there once an offer has been closed into
/// it, and as long as any runs.
class UIOfferButton final : public Component {
public:
    DESCRIBED(UIOfferButton);
    void OpenList();
    void ShowAfterFirstOffer();

protected:
    void OnWake() override;

private:
    void CheckAvailability();
    void SetHide(bool state);

    Ref<Group> _group;

    Ref<OffersService> _offerService;
};

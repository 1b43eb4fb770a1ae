#pragma once
#include "engine/object/Component.hpp"

class Group;
class OffersService;

/// The gift button at the edge of the screen, which opens the list of offers. It appears when the player has closed the
/// first offer, and stays as long as there are offers.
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

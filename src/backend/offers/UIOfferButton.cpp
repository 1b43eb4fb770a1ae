/*
 * Keeps the gift button hidden until the first offer has been closed, then shows it according to
 * the offers at each fetch and each press. The memory of that first closing is `FirstOfferShowed`
 * in the service, not in the button. `UIOffer` finds the button through `DiNodeExternal`, where
 * `OnWake` registers it.
 */
#include "backend/offers/UIOfferButton.hpp"
#include "backend/offers/OffersService.hpp"
#include "backend/offers/UIOffersList.hpp"
#include "engine/canvas/Group.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "ui/UIElementLoader.hpp"

DESCRIBE(UIOfferButton)
{
    FIELDS(_group);
    OPERATIONS(OpenList);
}

void UIOfferButton::OnWake()
{
    _offerService = DiNodeExternal::TryGet<OffersService>();
    DiNodeExternal::Add(*this);
    SetHide(true);
    if (!_offerService) return;
    CheckAvailability();
    _offerService->OnFetched.Add(this, &UIOfferButton::CheckAvailability);
}

void UIOfferButton::CheckAvailability()
{
    if (_offerService->FirstOfferShowed) SetHide(_offerService->Offers().empty());
}

void UIOfferButton::SetHide(bool state)
{
    if (_group) _group->Owner().SetActive(!state);
}

void UIOfferButton::ShowAfterFirstOffer()
{
    // `exchange` sets the flag and returns its old value, so the entrance plays only for the first
    // closing.
    if (!_offerService || std::exchange(_offerService->FirstOfferShowed, true)) return;
    constexpr float seconds = 0.35f;
    SetHide(false);
    Tween::Alpha(*_group, 1, seconds).From(0.0f);
    Tween::Scale(_group->Owner(), 1, seconds).From(0.0f).Ease(OutBack);
}

void UIOfferButton::OpenList()
{
    CheckAvailability(); // the last offer may have run out since the fetch
    // Hiding the button does not stop the press already under way, hence this second test.
    if (!_offerService->Offers().empty()) DiNodeExternal::Get<UIElementLoader>()->Load<UIOffersList>();
}

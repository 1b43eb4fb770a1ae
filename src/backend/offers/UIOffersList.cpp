/*
 * Builds one `UIOffer` page for each running offer and keeps `_items`, the swipe positions and the
 * exit button in step. `Show` fills the list at once and again when a pending fetch delivers. A
 * page that ends removes itself through `RemoveOfferFromList`; it is then unloaded by `UIOffer`,
 * not here.
 */
#include "backend/offers/UIOffersList.hpp"
#include "backend/offers/OffersService.hpp"
#include "backend/offers/UIOffer.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/layout/LinearLayout.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "ui/UIElementLoader.hpp"
#include "ui/widgets/UIScrollSwipe.hpp"
#include <algorithm>

DESCRIBE(UIOffersList) { FIELDS(_offerUI, _swipe, _layout, _root, _exitButton); }

void UIOffersList::OnWake()
{
    _swipe->OnStartDragEvent.Add(this, &UIOffersList::HideExit);
    _swipe->OnEndDragEvent.Add(this, &UIOffersList::ShowExit);
}

/// While a fetch runs, or after one has failed, it shows what the last one has brought.
void UIOffersList::Show()
{
    UIElement::Show();
    const Ref service = DiNodeExternal::Get<OffersService>();
    if (!service->IsFetched()) service->OnFetched.Add(this, &UIOffersList::Fill);
    Fill();
}

void UIOffersList::Fill()
{
    // `_items` is emptied before the pages are destroyed, so it never holds a page that is already
    // gone.
    for (const auto& item : std::exchange(_items, {})) item->Owner().DestroyNow();
    for (const OfferData& offer : DiNodeExternal::Get<OffersService>()->Offers()) AddOffer(offer);
    UpdatePages();
    if (!_items.empty()) _swipe->SwipePage(0);
}

void UIOffersList::AddOffer(const OfferData& data)
{
    UIOffer& page = _offerUI->Owner().Copy(_root.Get()).Require<UIOffer>();
    page.DisableAutoHide();
    page.Fill(data);
    page.HideExitButton();
    // Comes last, since switching the page on starts its countdown, which needs the dates from
    // `Fill`.
    page.Owner().SetActive(true);
    _items.push_back(&page);
}

void UIOffersList::RemoveOfferFromList(const UIOffer& offer)
{
    if (auto* const list = DiNodeExternal::Get<UIElementLoader>()->FindInstanced<UIOffersList>())
        list->RemoveFromList(offer);
}

void UIOffersList::RemoveFromList(const UIOffer& offer)
{
    const auto found = std::ranges::find(_items, &offer, &Ref<UIOffer>::Get);
    if (found == _items.end()) return;
    const int index = int(found - _items.begin());
    _items.erase(found);
    UpdatePages();
    // The next page moves into the gap: of pages 0, 1 and 2, removing 1 shows the former 2 at
    // index 1, and removing 2 also leads to index 1.
    if (!_items.empty()) _swipe->SwipePage(std::min(index, int(_items.size()) - 1));
}

void UIOffersList::UpdatePages()
{
    if (_items.empty()) return HideAndUnload();
    _swipe->ClearPages();
    // The content moves against the page number: with a spacing of 800, the positions are 0, -800
    // and -1600.
    for (std::size_t page = 0; page < _items.size(); ++page) _swipe->AddPage(-_layout->GetSpacing() * float(page));
}

void UIOffersList::FadeExit(float alpha)
{
    // A short drag may end while the exit still fades out; the new fade then goes on alone.
    Tween::KillAllOf(*_exitButton);
    Tween::Alpha(*_exitButton, alpha, 0.35f);
}

/*
 * Turns an `OfferData` into the contents of text fields and item lists, and back again. `FillView`
 * and `GenerateOfferData` mirror each other, so a field added to one needs its partner in the
 * other. The two loot buttons open one shared selection window, each with its own list as the
 * target.
 */
#include "hud/debug/book/ServerOffersDebugPage.hpp"
#include "backend/offers/OffersService.hpp"
#include "engine/canvas/controls/TextField.hpp"
#include "hud/debug/book/ItemSelectionWindowData.hpp"
#include "hud/debug/book/ItemsListData.hpp"

DESCRIBE(ServerOffersDebugPage)
{
    FIELDS(_productIdField, _discountIdField, _discountValueField, _headerField, _headerTypeField, _windowBackTypeField,
           _iconTypeField, _epicLootData, _lootData, _selectionWindowData);
    OPERATIONS(ShowOffer, AddEpicLoot, AddLoot);
}

void ServerOffersDebugPage::ShowOffer() { OffersService::ShowOffer(GenerateOfferData()); }
void ServerOffersDebugPage::AddEpicLoot() { _selectionWindowData->Show(*_epicLootData); }
void ServerOffersDebugPage::AddLoot() { _selectionWindowData->Show(*_lootData); }

void ServerOffersDebugPage::OnDisabled()
{
    // Otherwise the window could stay open and go on adding items to the lists of a closed page.
    if (_selectionWindowData) _selectionWindowData->Close();
}

void ServerOffersDebugPage::FillView(const OfferData& offer)
{
    _productIdField->SetText(offer.ProductID);
    _discountIdField->SetText(offer.DiscountProductID);
    _discountValueField->SetText(offer.DiscountValue);
    _epicLootData->SetItems(offer.Loot.epicResources);
    _lootData->SetItems(offer.Loot.resources);
    _headerField->SetText(offer.CustomData.HeaderLabel);
    // The three types are shown as plain numbers and read back with `ReadNumber`, so an emptied
    // field counts as 0.
    _headerTypeField->SetText(std::to_string(offer.CustomData.HeaderType));
    _windowBackTypeField->SetText(std::to_string(offer.CustomData.WindowBackgroundType));
    _iconTypeField->SetText(std::to_string(offer.CustomData.IconType));
}

OfferData ServerOffersDebugPage::GenerateOfferData() const
{
    OfferData offer;
    offer.ProductID = _productIdField->GetText();
    offer.DiscountProductID = _discountIdField->GetText();
    offer.DiscountValue = _discountValueField->GetText();
    // These braces fill the members by position: the epic list must stay first, or the two would
    // change places.
    offer.Loot = {_epicLootData->GetItems(), _lootData->GetItems()};
    offer.CustomData = {_headerField->GetText(), ItemsListData::ReadNumber(*_headerTypeField),
                        ItemsListData::ReadNumber(*_windowBackTypeField), ItemsListData::ReadNumber(*_iconTypeField)};
    return offer;
}

#pragma once
#include "backend/offers/OfferData.hpp"

class ItemSelectionWindowData;
class ItemsListData;
class TextField;

/// The page on which a tester writes an offer and sees it in the real window, without any server.
class ServerOffersDebugPage final : public Component {
public:
    DESCRIBED(ServerOffersDebugPage);
    void ShowOffer();
    void AddEpicLoot();
    void AddLoot();

    void FillView(const OfferData& offer);
    /// The offer as it is written here, without an id and without a time.
    OfferData GenerateOfferData() const;

protected:
    void OnDisabled() override;

private:
    Ref<TextField> _productIdField, _discountIdField, _discountValueField;
    Ref<TextField> _headerField, _headerTypeField, _windowBackTypeField, _iconTypeField;
    Ref<ItemsListData> _epicLootData, _lootData;
    Ref<ItemSelectionWindowData> _selectionWindowData;
};

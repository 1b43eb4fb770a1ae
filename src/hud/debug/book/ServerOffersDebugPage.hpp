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
    /// The offer that the tester has written. It has no id and no time.
    OfferData GenerateOfferData() const;

protected:
    void OnDisabled() override;

private:
    Ref<TextField> _productIdField, _discountIdField, _discountValueField;
    Ref<TextField> _headerField, _headerTypeField, _windowBackTypeField, _iconTypeField;
    Ref<ItemsListData> _epicLootData, _lootData;
    Ref<ItemSelectionWindowData> _selectionWindowData;
};

#pragma once
#include "engine/object/Component.hpp"

class DropDown;
class ItemsListData;
class TextField;

/// Asks a tester which item he wants in an offer, and how many.
class ItemSelectionWindowData final : public Component {
public:
    DESCRIBED(ItemSelectionWindowData);
    void Show(ItemsListData& list);
    void AddItem();
    void Close() { Owner().SetActive(false); }

protected:
    void OnWake() override;

private:
    Ref<DropDown> _resList;
    Ref<TextField> _countField;

    Ref<ItemsListData> _list;
};

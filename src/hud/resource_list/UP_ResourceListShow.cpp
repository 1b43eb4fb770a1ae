#include "hud/resource_list/UIResourceListSorting.hpp"
#include "items/elements/CommonItem.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// While a panel is open, the items of its price stay at the top of the list of what the player carries.
class UP_ResourceListShow final : public Component {
public:
    DESCRIBED(UP_ResourceListShow);

protected:
    void OnWake() override
    {
        _listSorting = DiNodeExternal::TryGet<UIResourceListSorting>();
        if (!_listSorting) return;
        _upgradePanel->onShow.Add(this, &UP_ResourceListShow::OnShow);
        _upgradePanel->onHideStart.Add(this, &UP_ResourceListShow::Release);
    }

private:
    void OnShow()
    {
        StopRoutine(_pinning);
        if (_listSorting->IsLive()) _pinning = StartRoutine(Pin());
    }

    Routine Pin()
    {
        // A panel that closes at the same time has released its rows by then.
        for (int i = 0; i < 2; ++i) co_await EndOfFrame{};
        Release(); // the rows of the previous level
        _pinned = _upgradePanel->GetRecipeCollection();
        _listSorting->UpdateSorting(GetPinnedItems(), -1);
    }

    void Release()
    {
        _listSorting->ResetToPriority(GetPinnedItems());
        _pinned.ClearSlots();
    }

    std::vector<CommonItem*> GetPinnedItems() const
    {
        std::vector<CommonItem*> items;
        for (const auto& slot : _pinned.GetSlots())
            if (auto* const item = dynamic_cast<CommonItem*>(slot->element.Get())) items.push_back(item);
        return items;
    }

    Ref<UpgradePanel> _upgradePanel;
    Ref<UIResourceListSorting> _listSorting;
    InventoryCollection _pinned;
    RoutineId _pinning = 0;
};

DESCRIBE(UP_ResourceListShow) { FIELDS(_upgradePanel); }

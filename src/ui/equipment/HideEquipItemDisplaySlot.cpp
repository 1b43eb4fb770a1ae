#include "items/attributes/GameplayAttributes.hpp"
#include "ui/UIManager.hpp"
#include "ui/equipment/UIDisplayEquipRoot.hpp"

/// Hides a tool in the tool row for as long as the effect lasts, such as the one that a lent tool replaces.
class HideEquipItemDisplaySlot final : public GameplayEffect {
public:
    DESCRIBED(HideEquipItemDisplaySlot);

    void Activate(GameplayAttributes& attrs) override
    {
        constexpr float delay = 0.1f; // at a load the row wakes later than the actor
        _hiding = Tween::Call(attrs.Owner(), delay, [item = _item] { SetShown(*item, false); });
    }

    void Deactivate(GameplayAttributes& attrs) override
    {
        if (_dontShowAgain) return;
        _hiding.Kill();
        const auto hidesItToo = [this](const auto& other) {
            return &other != this && other.IsEnabled() && other._item == _item;
        };
        if (!attrs.FindEffect<HideEquipItemDisplaySlot>(hidesItToo)) SetShown(*_item, true);
    }

private:
    static void SetShown(const EquipmentItem& item, bool isShown)
    {
        if (const Ref row = UIManager::GetModule<UIDisplayEquipRoot>())
            row->SetSlotState(item, isShown, /*instant*/ true, /*lockSlot*/ !isShown);
    }

    Ref<EquipmentItem> _item;
    bool _dontShowAgain = false;

    Tween _hiding;
};

DESCRIBE(HideEquipItemDisplaySlot) { FIELDS(_item, _dontShowAgain); }

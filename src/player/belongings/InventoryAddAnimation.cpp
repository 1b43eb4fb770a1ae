#include "engine/time/Time.hpp"
#include "items/elements/CommonItem.hpp"
#include "items/inventory/Amount.hpp"
#include "items/inventory/IInventoryBroadcast.hpp"
#include "kernel/services/DiNode.hpp"
#include "player/camera/PlayerCameraPoint.hpp"
#include "ui/UIManager.hpp"
#include "ui/popups/PopupsController.hpp"
#include <algorithm>

/// Lets "+3" float up at the player when items come into the inventory of its actor. What comes in a burst is told
/// once, and while the camera shows him something else, only when it is back.
class InventoryAddAnimation final : public Component {
public:
    DESCRIBED(InventoryAddAnimation);

protected:
    void OnWake() override
    {
        const Ref<DiNode> node = Owner().GetComponentInParent<DiNode>();
        if (const Ref inventory = node->Get<IInventoryBroadcast>())
            inventory->OnSlotChanged.Add(this, &InventoryAddAnimation::OnSlotChanged);
        _popups = UIManager::GetModule<PopupsController>();
    }

    void OnFrame() override
    {
        if (_updateInfo.empty()) return;
        _updateTime -= Time::Delta();
        if (_updateTime > 0 || PlayerCameraPoint::IsCameraAway()) return;
        for (const PopupInfo& info : std::exchange(_updateInfo, {})) RunPopup(info.item->icon(), info.Count);
    }

private:
    struct PopupInfo {
        Ref<CommonItem> item;
        int Count = 0;
    };
    static constexpr float burstGap = 0.1f, popupTime = 0.75f; ///< seconds
    static constexpr float countingTime = 1;                   ///< seconds in which the next burst adds to the number
    static constexpr float rise = 35;                          ///< units

    void OnSlotChanged(const ChangeArgs& change)
    {
        const Ref<CommonItem> item = dynamic_cast<CommonItem*>(change.element.Get());
        if (!_popups || !item || change.type != Items::ChangeType::Add) return;
        if (std::ranges::count(_blacklist, change.element) > 0) return;
        _updateTime = burstGap;
        const auto info = std::ranges::find(_updateInfo, item, &PopupInfo::item);
        if (info == _updateInfo.end())
            _updateInfo.push_back({item, change.delta()});
        else
            info->Count = Amount::Add(info->Count, change.delta());
    }

    void RunPopup(const Ref<Sprite>& icon, int count)
    {
        const auto showsIcon = [icon](const Popup& shown) {
            return shown.Owner().IsActive() && shown.data.icon == icon;
        };
        const float x = float(CountIconPopup::GetIndexOfCountData(icon)) * _spacing;
        const auto popup = _popups->RunWithReuse(popupTime, {1, 1}, _reuseList, showsIcon)
                               .SetSprite(icon)
                               .SetCountValue(float(count), countingTime, icon)
                               .SetPositionData(PopupSpace::CanvasSpace, {x, _height, 0})
                               .SetAnimation(PopupAnimation::Up, rise);
        if (std::ranges::count(_reuseList, Ref(popup.Get())) == 0) _reuseList.push_back(popup.Get());
    }

    std::vector<Ref<InventoryElement>> _blacklist; ///< items that never show a number
    float _spacing = 75;                           ///< units between the popups of two items
    float _height = 0;                             ///< units above the middle of the screen at which they begin to rise

    Ref<PopupsController> _popups;
    float _updateTime = 0; ///< seconds until the burst counts as over
    std::vector<PopupInfo> _updateInfo;
    std::vector<Ref<CountIconPopup>> _reuseList;
};
DESCRIBE(InventoryAddAnimation) { FIELDS(_blacklist, _spacing, _height); }

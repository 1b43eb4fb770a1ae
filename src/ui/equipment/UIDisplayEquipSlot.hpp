#pragma once

#include "engine/object/Component.hpp"
#include "engine/object/Event.hpp"
#include "engine/time/Tween.hpp"
#include "items/equipment/EquipmentItem.hpp"
#include "ui/equipment/EquipSlot_ClickCommand.hpp"

class Button;
class Image;
class Text;

/// One tool in the tool row: its icon and its level.
class UIDisplayEquipSlot final : public Component {
public:
    DESCRIBED(UIDisplayEquipSlot);

    Event<> OnUpdateView;               ///< after each `UpdateInfo`
    Ref<::EquipmentItem> EquipmentItem; ///< that it shows
    bool LockShow = false;              ///< `Show` does nothing

    /// `level`: tier, from 0.
    void UpdateInfo(::EquipmentItem& item, int level);
    /// The item whose level it shows instead of its own; usually none.
    ::EquipmentItem* OverrideLevelInfo() const { return _overrideLevelInfo.Get(); }

    void Show();
    /// Switches its object off once it has shrunk away.
    void Hide();
    /// Shows or hides it at once.
    void SetActive(bool state);
    void StopAnimation() { _animation.Kill(); }

protected:
    void OnEnabled() override { Show(); }

private:
    int FindOverriddenLevel() const;

    std::shared_ptr<EquipSlot_ClickCommand> _clickCommand; ///< may be missing
    Ref<Image> _icon;
    Ref<Text> _label;
    Ref<Button> _button;
    Ref<::EquipmentItem> _overrideLevelInfo;

    bool _isShown = false;
    Tween _animation;
};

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

    Event<> OnUpdateView; ///< raised after each `UpdateInfo`
    Ref<::EquipmentItem> EquipmentItem;
    bool LockShow = false; ///< while this is true, `Show` does nothing

    /// `level`: 0 is shown as "lvl 1".
    void UpdateInfo(::EquipmentItem& item, int level);
    /// An item whose level the slot shows instead of the level of `EquipmentItem`. Usually none.
    Ref<::EquipmentItem> OverrideLevelInfo() const { return _overrideLevelInfo; }

    void Show();
    /// Lets the slot shrink away, then switches its object off.
    void Hide();
    /// Shows or hides it at once.
    void SetActive(bool state);
    void StopAnimation() { _animation.Kill(); }

protected:
    void OnEnabled() override { Show(); }

private:
    int FindOverriddenLevel() const;

    std::shared_ptr<EquipSlot_ClickCommand> _clickCommand; ///< runs when he taps the slot; may be missing
    Ref<Image> _icon;
    Ref<Text> _label;
    Ref<Button> _button;
    Ref<::EquipmentItem> _overrideLevelInfo;

    bool _isShown = false;
    Tween _animation;
};

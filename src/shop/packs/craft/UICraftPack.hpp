#pragma once
#include "ui/UIElement.hpp"

class CraftPackConfig;
class CraftPackSequenceConfig;
class PurchaseSlot;
class Sprite;
class UIResourceSlot;

/// Shows the items of the craft pack that is on offer, and the button that buys the pack. Used in the popup, and at the
/// pack's place in the world.
class UICraftPack final : public UIElement {
public:
    DESCRIBED(UICraftPack);

    void Show() override;
    void Hide() override;
    void InitSlots();
    Ref<CraftPackConfig> Config() const { return _config; }
    void SetDebugConfig(CraftPackConfig* config); ///< shows this pack; null: shows the one on offer again

protected:
    void OnWake() override;
    void OnEnabled() override;

private:
    void AddSlot(const Ref<Sprite>& icon, int count) const;

    bool _hideOnAwake = true, _showOnEnable = false;
    Ref<CraftPackSequenceConfig> _sequenceConfig;
    Ref<SceneObject> _parentSlots;
    Ref<UIResourceSlot> _slotTemplate;
    Ref<Sprite> _gemsIcon;
    Color _countColor{0.31f, 0.2f, 0.17f, 1};
    Ref<PurchaseSlot> _purchaseSlot;

    Ref<CraftPackConfig> _config, _overrideConfig;
};

/// The popup that contains a `UICraftPack`.
class UICraftPackPopup final : public UIElement {
public:
    DESCRIBED(UICraftPackPopup);

    Event<> onHide;

    void Show() override;
    void Hide() override;

private:
    Ref<UICraftPack> _uiStarterPack;
};

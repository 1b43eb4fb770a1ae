#pragma once
#include "ui/UIElement.hpp"

class ContextualPackConfig;
class ContextualPackService;
class Image;
class PurchaseSlot;
class Sprite;
class Text;

/// One item of a pack, with its count.
class ContextualPackUiItemSlot final : public Component {
public:
    DESCRIBED(ContextualPackUiItemSlot);

    void SetupSlot(const Ref<Sprite>& icon, int count);

private:
    Ref<Image> _icon;
    Ref<Text> _countText;
    bool _formatCountNumber = true; ///< true: large counts are shortened, as in "12.5K"
    std::string _textFormat = "+{0}";
};

/// The panel over a pack in the world: what it holds, and the button that buys it.
class ContextualPackUiView final : public UIElement {
public:
    DESCRIBED(ContextualPackUiView);

    /// `service` is told of each purchase.
    void SetupView(ContextualPackConfig& config, ContextualPackService& service);
    void Show() override;
    void Hide() override;
    Ref<ContextualPackConfig> Config() const { return _config; }

protected:
    void OnWake() override;

private:
    std::vector<Ref<ContextualPackUiItemSlot>> _availableSlots;
    Ref<PurchaseSlot> _purchaseSlot;

    Ref<ContextualPackConfig> _config;
    Ref<ContextualPackService> _service;
};

#pragma once
#include "engine/object/Component.hpp"

class ICraftable;
class InventoryCollection;
class UiResourcePanel;

/// Keeps the board above a build site up to date with what is still missing.
class CraftResourcesPanel final : public Component {
public:
    DESCRIBED(CraftResourcesPanel);

    void UpdateUI();
    /// Turns the board as the main camera is turned now.
    void SetCamera();
    /// The board pulses if any of the missing items is among these.
    void SetNotEnoughResources(const InventoryCollection& currentResources);

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    bool _lookAtCamera = true;
    Ref<UiResourcePanel> _requiredResourcePanel;
    Ref<ICraftable> _craftable;
};

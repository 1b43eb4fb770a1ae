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
    /// Turns the board so that it can be read from where the main camera is now.
    void SetCamera();
    /// Despite the name, lets the board pulse if `currentResources` has any item that the site still needs.
    void SetNotEnoughResources(const InventoryCollection& currentResources);

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    bool _lookAtCamera = true;
    Ref<UiResourcePanel> _requiredResourcePanel;
    Ref<ICraftable> _craftable;
};

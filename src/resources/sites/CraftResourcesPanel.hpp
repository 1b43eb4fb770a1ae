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
    /// Gives the board the present rotation of the main camera, so that it can be read.
    void SetCamera();
    /// Lets the board pulse if `currentResources` has any of the missing items.
    void SetNotEnoughResources(const InventoryCollection& currentResources);

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    bool _lookAtCamera = true;
    Ref<UiResourcePanel> _requiredResourcePanel;
    Ref<ICraftable> _craftable;
};

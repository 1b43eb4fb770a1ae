/*
 * Feeds a `UiResourcePanel` with what one `ICraftable` still lacks. Each change of the site
 * rebuilds the whole content, while the panel's state changes only when `SetNotEnoughResources` is
 * called. Both references are used unchecked from `OnWake` on, so they must be set.
 */
#include "resources/sites/CraftResourcesPanel.hpp"
#include "camera/CameraHandler.hpp"
#include "resources/sites/ICraftable.hpp"
#include "resources/sites/UiResourcePanel.hpp"
#include <algorithm>

DESCRIBE(CraftResourcesPanel)
{
    FIELDS(_lookAtCamera, _requiredResourcePanel, _craftable);
    OPERATIONS(UpdateUI, SetCamera);
}

void CraftResourcesPanel::OnWake()
{
    _requiredResourcePanel->Owner().SetActive(true);
    // Deposits made before this point are read here; later ones arrive through the event.
    UpdateUI();
    _craftable->onResourcesChanged.Add(this, &CraftResourcesPanel::UpdateUI);
}

void CraftResourcesPanel::OnFirstFrame()
{
    if (_lookAtCamera) SetCamera();
}

void CraftResourcesPanel::UpdateUI()
{
    _requiredResourcePanel->ContentUpdate(_craftable->GetRequiredResourcesCollection());
}

void CraftResourcesPanel::SetCamera()
{
    Owner().SetRotation(CameraHandler::GetInstance().mainCamera->Owner().GetRotation());
}

void CraftResourcesPanel::SetNotEnoughResources(const InventoryCollection& currentResources)
{
    using enum UiResourcePanel::State;
    const InventoryCollection missing = _craftable->GetRequiredResourcesCollection();
    // One match is enough: if wood and stone are missing, carrying only wood gives
    // `NotEnoughResources`, carrying neither gives `Default`.
    const bool holdsAny =
        std::ranges::any_of(missing.GetSlots(), [&](const auto& slot) { return currentResources.Has(slot->element); });
    _requiredResourcePanel->SetState(holdsAny ? NotEnoughResources : Default);
}

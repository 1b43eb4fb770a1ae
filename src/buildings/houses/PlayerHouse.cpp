/*
 * Turns each new level of the player's house into a camera flight with a building show.
 * `OnUpgrade` first switches to the new looks and then hides their parts, so that the camera
 * arrives before they are visible. Halfway through the visit the parts start their animations, and
 * at its end the panel is unlocked. Parts join through `AddHouseMeshPart`, while the show itself
 * searches the graphics of one level for them.
 */
#include "buildings/houses/PlayerHouse.hpp"
#include "buildings/OwnLevels.hpp"
#include "buildings/construction/Building.hpp"
#include "buildings/houses/HousePart.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "spots/Room.hpp"
#include "upgrades/looks/UpgradableItem.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

DESCRIBE(PlayerHouse)
{
    FIELDS(_mainRoom, _porchRoom, _distance, _lookDelay, onPartLands);
    OPERATIONS(ApplyCameraTransform);
}

void PlayerHouse::AddHouseMeshPart(HousePart& part)
{
    using enum HousePart::PartType;
    if (part.partType() == None) return;
    _parts.emplace_back(&part);
    for (const Ref<ModelRenderer>& renderer : part.renderers()) {
        // The frames (`BRoofCarcass`, `SRoofCarcass`) go to no room. A small roof is given to both
        // rooms, a big one to the main room alone.
        if (part.partType() == BRoof || part.partType() == SRoof) _mainRoom->AddMesh(renderer.Get());
        if (part.partType() == SRoof) _porchRoom->AddMesh(renderer.Get());
    }
}

PopupInfo PlayerHouse::GetPopupInfo() const
{
    // A current level of 1 on the panel reads as level 3.
    const int reached = _upgradePanel->CurrentLevel() + 2;
    return {OwnLevels::Translate("popup_house", "House <color=green>lvl {0}</color>", reached), {}, _building->Icon()};
}

void PlayerHouse::OnUpgrade()
{
    _upgradableItem->UpLevel(true);
    MoveCameraOnUpgrade();
}

void PlayerHouse::MoveCameraOnUpgrade()
{
    HideUpgradeMesh();
    const Ref<PlayerHouse> self = this;
    TransformFollower::Visit visit = GetVisit();
    // Keeps the level of this moment, as the callback runs later, when the camera has arrived.
    visit.onHalfComplete = [self, level = _upgradePanel->CurrentLevel()] {
        if (self) self->PlayUpgradeAnimation(level);
    };
    visit.onComplete = [panel = _upgradePanel] {
        if (panel) panel->SetLockActivate(false);
    };
    Visit(std::move(visit));
    _building->upgradePanel()->SetLockActivate(true); // for good: it has nothing more to sell
    _upgradePanel->SetLockActivate(true);
}

TransformFollower::Visit PlayerHouse::GetVisit() const
{
    return {.targetPoint = Owner().GetPosition(), .distance = _distance, .lookDelay = _lookDelay};
}

void PlayerHouse::HideUpgradeMesh() const
{
    for (const HousePart* part : GetPartsOf(_upgradePanel->CurrentLevel())) part->HideMesh();
}

void PlayerHouse::PlayUpgradeAnimation(int level) const
{
    for (HousePart* part : GetPartsOf(level)) part->StartAnimations();
}

std::vector<HousePart*> PlayerHouse::GetPartsOf(int level) const
{
    std::vector<HousePart*> parts;
    // Finds active parts only, so the looks of this level must be switched on first, as
    // `OnUpgrade` does.
    for (const SceneObject* graphic : _upgradableItem->GetGraphic(level))
        for (HousePart* part : graphic->GetComponentsInChildren<HousePart>(SceneObject::Search::ActiveOnly))
            parts.push_back(part);
    return parts;
}

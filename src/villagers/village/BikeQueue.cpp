/*
 * Decides when the player may use the ride panel, from how far a villager has got on his way to
 * the bike. The setters each store their flag and then lock or unlock the panel through
 * `SetRideLocked`, so the latest call wins. `OnExitCollider` can only unlock, never lock.
 */
#include "villagers/village/BikeQueue.hpp"
#include "engine/animation/Animator.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "villagers/walking/AgentsQueue.hpp"

DESCRIBE(BikeNpcQueue) { FIELDS(_startQueue, _endQueue); }
DESCRIBE(BikeQueue)
{
    FIELDS(_parent, _queuePoint, _lookPoint, _animator, _animationKey, _ridePanel, _driverSpot, _isActivate);
    OPERATIONS(SetActivate, SetDisablePanel, PlayAnimation, OnExitCollider);
}

void BikeQueue::SetIsVillagerEndPathToBike(bool enable)
{
    // A seated villager stays seated: a later false would otherwise lock the panel and switch off
    // the driver's spot again.
    if (_hasVillagerInBike) return;
    _hasVillagerInBike = enable;
    if (_driverSpot) _driverSpot->SetActive(enable);
    SetRideLocked(!enable);
}

void BikeQueue::SetIsVillagerEndPath(bool enable)
{
    _isVillagerEndPath = enable;
    SetRideLocked(!enable);
}

void BikeQueue::PlayAnimation()
{
    if (_animator) _animator->CrossFade(_animationKey, 0);
}

void BikeQueue::SetDisablePanel(bool isDisable)
{
    SetRideLocked(isDisable);
    if (isDisable && _ridePanel && _ridePanel->IsInit()) _ridePanel->Hide();
}

void BikeQueue::OnExitCollider()
{
    if (!HasVillagersInQueue() || (_isVillagerEndPath && _hasVillagerInBike)) SetRideLocked(false);
}

void BikeQueue::SetRideLocked(bool isLocked)
{
    if (_ridePanel) _ridePanel->SetLockActivate(isLocked);
}

/*
 * Ties a bed's spot to its upgrade panel, so that each paid upgrade is one heal.
 * `SetHealRecipeLevel` picks the recipe's level, and `OnUpgrade` puts the panel back to it when a
 * heal ends, so the next patient can be paid for.
 */
#include "villagers/sickbay/MedicalBed.hpp"
#include "engine/canvas/drawing/Sprite.hpp"
#include "spots/SmartActionObject.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UP_Timer.hpp"

DESCRIBE(MedicalBed)
{
    FIELDS(_so, _key, _icon, _panel, _recipe, _conditions);
    OPERATIONS(AddConditions);
}

UpgradePanel& MedicalBed::Panel() const { return *_panel; }
Event<>& MedicalBed::onUpgradeStart() const { return _panel->onUpgradeStartAction; }

bool MedicalBed::IsFree() const
{
    return _so->Owner().IsActiveInHierarchy() && _so->CurrentState() == SmartActionObject::State::Free;
}

bool MedicalBed::IsSOComplete() const { return _so->IsComplete(); }

void MedicalBed::SetLockPanel(bool isLock)
{
    _isEmpty = !isLock;
    _panel->SetLockActivate(isLock);
    onUpdateLock();
}

// ---- The heal

std::vector<LevelInfo> MedicalBed::GetLevelsInfo() const { return _recipe->GetLevelsInfo(_key, _icon); }
void MedicalBed::AddConditions() { _panel->AddConditions(0, _conditions); }
bool MedicalBed::IsCollapseState() const { return _panel->State() == UpgradePanelState::State::Collapsed; }

bool MedicalBed::IsClaimState() const
{
    const Ref timer = _panel->Up_Timer();
    // Without a timer or a running process the answer is false, so a finished heal does not count.
    return timer && timer->processTimer().IsProcess() && timer->processTimer().RemainingTimeFloat() < 1;
}

void MedicalBed::OnUpgrade()
{
    _panel->ResetLevel();
    _panel->SetLevel(_healRecipeLevel, false, false);
    // Set before the event, so that a listener can use up the heal at once with `UseHeal`.
    _hasUnusedHeal = true;
    onUpgrade();
}

void MedicalBed::SetHealRecipeLevel(int level)
{
    // Capped at the last slot: with 3 slots, level 5 becomes 2.
    _healRecipeLevel = std::min(level, int(_recipe->Slots().size()) - 1);
    // A running heal keeps its level on the panel; `OnUpgrade` applies the new one when it ends.
    if (!_panel->IsProcessUpdate()) _panel->SetLevel(_healRecipeLevel, false, false);
}

int MedicalBed::GetHealMinutes(int level) const
{
    // In the default rounding mode halves go to the even number: 1.5 and 2.5 both give 2.
    return int(std::nearbyint(AtLevel(_recipe->Slots(), level).info.min));
}

int MedicalBed::GetHealSeconds(int level) const { return int(AtLevel(_recipe->Slots(), level).Timer()); }

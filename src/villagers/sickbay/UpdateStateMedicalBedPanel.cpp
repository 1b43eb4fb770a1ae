/*
 * Keeps the lock of a bed's upgrade panel in step with the bed and the chip stockpile. Events of
 * the stockpile, the bed, its timer and its panel lead to three answers: UpdateStatePanel works
 * out the lock anew, while HideSyncPanel and ShowSyncPanel clear away and bring back the
 * neighbour's collapsed panel. No state is remembered between events, so each answer asks the
 * objects it refers to.
 */
#include "config/localization/LocalizationConfig.hpp"
#include "resources/stock/ResourcesCargo.hpp"
#include "ui/popups/LockMessage.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UP_Timer.hpp"
#include "villagers/sickbay/MedicalBed.hpp"
#include "villagers/sickbay/Sickbay.hpp"

/// Opens a bed's panel only while somebody lies there and there is room for his chips, and keeps it from covering that
/// of the next bed.
class UpdateStateMedicalBedPanel final : public Component {
public:
    DESCRIBED(UpdateStateMedicalBedPanel);

    void UpdateStatePanel()
    {
        if (_medicalBed->IsFree()) return SetLocked(true);
        if (HasRoomForChips()) {
            // With room for the chips, the lock is lifted only if both tests pass; otherwise it
            // stays as it was.
            if (!_medicalBed->IsSOComplete() && _medicalBed->IsEmpty()) SetLocked(false);
        } else if (_medicalBed->IsClaimState()) {
            // The claim state is tested before the collapsed one, so a bed that is in both gets
            // locked while its chips have no room.
            SetLocked(true);
            AskToCollectChips();
        } else if (_medicalBed->IsCollapseState()) {
            SetLocked(false);
        }
    }
    void OnTrigger() { UpdateStatePanel(); }

    void HideSyncPanel()
    {
        // The neighbour gives way only while it is collapsed and this panel is not; two collapsed
        // panels may stay side by side.
        if (_syncMedicalBed && _syncMedicalBed->IsCollapseState() && !_medicalBed->IsCollapseState())
            _syncMedicalBed->Panel().HideCollapsedState();
    }
    void ShowSyncPanel()
    {
        if (!_syncMedicalBed || !_syncMedicalBed->IsCollapseState()) return;
        // Without room for the chips, a neighbour in its claim state is not shown again, by the
        // same rule that locks this bed in UpdateStatePanel.
        if (HasRoomForChips() || !_syncMedicalBed->IsClaimState()) _syncMedicalBed->Panel().Show();
    }

protected:
    void OnEnabled() override
    {
        for (const auto& [event, answer] : GetAnswers()) event->Add(this, answer);
    }
    void OnFirstFrame() override
    {
        constexpr float untilAllIsLoaded = 0.2f;
        DelayCall(untilAllIsLoaded, [this] { UpdateStatePanel(); });
    }
    void OnDisabled() override
    {
        StopAllRoutines();
        for (const auto& [event, answer] : GetAnswers()) event->Remove(this, answer);
    }

private:
    using Self = UpdateStateMedicalBedPanel;
    // OnEnabled and OnDisabled both walk this one table, so an entry added here is subscribed and
    // removed alike. onUpgradeStart stands in it twice because it has two answers.
    std::vector<std::pair<Event<>*, void (Self::*)()>> GetAnswers() const
    {
        UpgradePanel& panel = _medicalBed->Panel();
        return {{&_cargo->onResourceAdded, &Self::UpdateStatePanel},
                {&_cargo->onResourceRemove, &Self::UpdateStatePanel},
                {&_cargo->OnInit, &Self::UpdateStatePanel},
                {&_medicalBed->onUpdateLock, &Self::UpdateStatePanel},
                {&_medicalBed->onUpgrade, &Self::UpdateStatePanel},
                {&_medicalBed->onUpgradeStart(), &Self::UpdateStatePanel},
                {&panel.Up_Timer()->processTimer().onEndTimer, &Self::UpdateStatePanel},
                {&panel.onShow, &Self::HideSyncPanel},
                {&panel.onHide, &Self::ShowSyncPanel},
                {&_medicalBed->onUpgradeStart(), &Self::ShowSyncPanel}};
    }

    bool HasRoomForChips() const { return _cargo->CanAddSlots(_sickbay->GetCountAddResources()); }

    void SetLocked(bool isLocked) const
    {
        UpgradePanel& panel = _medicalBed->Panel();
        panel.SetLockActivate(isLocked);
        // The lock is set in either case, but only a collapsed panel is also hidden or shown; in
        // other states its visibility is left alone.
        if (_medicalBed->IsCollapseState()) isLocked ? panel.HideCollapsedState() : panel.Show();
    }

    void AskToCollectChips()
    {
        constexpr float duration = 1, height = 3;
        _message.Show({LocalizationConfig::GetLocalizationFromKey("max_chips_capacity", "COLLECT CHIPS")},
                      _medicalBed->Owner().GetPosition() + Vector3::up * height, duration);
    }

    Ref<MedicalBed> _medicalBed;
    Ref<MedicalBed> _syncMedicalBed; ///< the next one; may be none
    Ref<ResourcesCargo> _cargo;
    Ref<Sickbay> _sickbay;
    LockMessage _message;
};
DESCRIBE(UpdateStateMedicalBedPanel)
{
    FIELDS(_medicalBed, _syncMedicalBed, _cargo, _sickbay);
    OPERATIONS(UpdateStatePanel, OnTrigger, HideSyncPanel, ShowSyncPanel);
}

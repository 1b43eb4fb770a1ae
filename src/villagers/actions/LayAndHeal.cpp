/*
 * Ties a villager's sick state to his bed's panel through events. The end of the lying animation
 * unlocks the panel, the start of a heal marks him as healing, and its end clears his sickness,
 * locks the panel and plays the standing-up animation, whose end ends the action. Since a heal can
 * end before he lies, `_hasLainDown` and `_isHealed` keep the steps right in either order.
 */
#include "engine/animation/Animator.hpp"
#include "kernel/animation/AnimationGenericPlay.hpp"
#include "kernel/services/IDiNode.hpp"
#include "player/character/EnableAnimationSyncRoot.hpp"
#include "spots/SmartActionObjectBehaviour.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "villagers/needs/VillagersStateService.hpp"
#include "villagers/people/VillagerState.hpp"
#include "villagers/sickbay/MedicalBed.hpp"

/// Keeps an ill villager in a bed. Once he lies its panel opens; when the heal that the player pays there is over, he
/// gets up.
class LayAndHeal final : public SmartActionObjectBehaviour {
public:
    DESCRIBED(LayAndHeal);

protected:
    void Enter(SceneObject&, IDiNode& container) override
    {
        _animator = container.Get<Animator>();
        _state = container.Get<VillagerState>();
        _syncRoot = container.TryGet<EnableAnimationSyncRoot>();
        _hasLainDown = _isHealed = false;
        // A villager who is not sick leaves before anything is subscribed. EndHealing still runs
        // for him, so a heal is used up and the panel is locked.
        if (!_state->IsSick()) {
            EndHealing();
            return EndAction();
        }

        _medicalBad->onUpgrade.Add(this, &LayAndHeal::EndHealing);
        _medicalBad->onUpgradeStart().Add(this, &LayAndHeal::StartHealing);
        _playLayAnimation.OnEndLoop().Add(this, &LayAndHeal::OnLainDown);
        _standUpAnimation.OnEndLoop().Add(this, &LayAndHeal::EndAction);
        if (_syncRoot) _syncRoot->SetSync();
        _playLayAnimation.Play(*_animator, IsActionLoaded() ? 1 : 0);
        // A heal may already be running when he enters; its start came before the subscription
        // above, so the state is set here.
        if (_medicalBad->Panel().IsProcessUpdate()) StartHealing();
    }

    void Exit(bool interupt) override
    {
        _medicalBad->onUpgrade.Remove(this, &LayAndHeal::EndHealing);
        _medicalBad->onUpgradeStart().Remove(this, &LayAndHeal::StartHealing);
        _playLayAnimation.OnEndLoop().Remove(this, &LayAndHeal::OnLainDown);
        _standUpAnimation.OnEndLoop().Remove(this, &LayAndHeal::EndAction);
        _playLayAnimation.Stop();
        _standUpAnimation.Stop();
        if (_syncRoot) _syncRoot->StopSync();
        // An interruption can come before the standing-up animation has ended, so he is put back
        // into "Movement" directly.
        if (interupt) _animator->Play("Movement");
    }

private:
    void OnLainDown()
    {
        // The event may come at the end of each loop, but just the first one counts. After a heal
        // the panel has to stay locked.
        if (std::exchange(_hasLainDown, true) || _isHealed) return;
        if (_medicalBad->HasUnusedHeal()) return EndHealing(); // the heal has ended before he was back in the bed
        SetPanelLocked(false);
    }

    void StartHealing() { _state->SetHealingState(true); }

    void EndHealing()
    {
        _medicalBad->UseHeal();
        _isSaveNeeded = false;
        _state->SetHealingState(false);
        _state->SetSickState(false);
        // A second call clears the states again, but must not restart the standing-up animation.
        if (std::exchange(_isHealed, true)) return;
        SetPanelLocked(true);
        _standUpAnimation.Play(*_animator);
    }

    void SetPanelLocked(bool isLocked) const
    {
        _medicalBad->SetLockPanel(isLocked);
        if (const auto* const needs = DiNodeExternal::TryGet<VillagersStateService>())
            needs->InstantUpdateUI(StateType::SickFromTimer);
    }

    Ref<MedicalBed> _medicalBad;
    AnimationGenericPlay _playLayAnimation, _standUpAnimation;

    Ref<Animator> _animator;
    Ref<VillagerState> _state;
    Ref<EnableAnimationSyncRoot> _syncRoot;
    bool _hasLainDown = false, _isHealed = false;
};
DESCRIBE(LayAndHeal) { FIELDS(_medicalBad, _playLayAnimation, _standUpAnimation); }

/*
 * Remembers the actor whenever the action of the spot starts, and plays or stops the particles of
 * the burner he wears. The burner is looked up anew at each call, so a change of equipment is
 * noticed. Before the first action there is no actor, and both operations do nothing.
 */
#include "engine/render/particles/ParticleSystem.hpp"
#include "items/equipment/CharacterEquipmentView.hpp"
#include "spots/SmartActionObject.hpp"

/// Beside a spot: lets the moments of its action light the burner in the actor's hand.
class SmartObjectActorEvents final : public Component {
public:
    DESCRIBED(SmartObjectActorEvents);

    void RunBurnerParticles()
    {
        if (ParticleSystem* const sparks = FindBurnerParticles()) sparks->Play();
    }
    void StopBurnerParticles()
    {
        if (ParticleSystem* const sparks = FindBurnerParticles()) sparks->Stop();
    }

protected:
    void OnWake() override
    {
        const Ref<SmartActionObject> spot = GetComponent<SmartActionObject>();
        spot->OnStartAction.Add(this, [this, spot] { _actor = spot->Actor(); });
    }

private:
    ParticleSystem* FindBurnerParticles() const
    {
        const auto* const worn = _actor ? _actor->GetComponentInChildren<CharacterEquipmentView>() : nullptr;
        if (!worn) return nullptr;
        // A slot without a view is skipped before its item is read. The first burner with a view
        // decides, even if no particles are found below it.
        for (const auto& slot : worn->Slots())
            if (slot.View() && slot.ItemSlot()->Data()->name == "Burner")
                return slot.View()->GetComponentInChildren<ParticleSystem>();
        return nullptr;
    }

    Ref<SceneObject> _actor;
};
DESCRIBE(SmartObjectActorEvents) { OPERATIONS(RunBurnerParticles, StopBurnerParticles); }

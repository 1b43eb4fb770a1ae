/*
 * Turns the counts of a station's crafts into the states of a sign, and plays sounds when these
 * states change. The events of the crafts lead to UpdateState, which sets the states that differ;
 * SetState then draws the look and raises onChangeState, to which the sound component listens
 * while enabled.
 */
#include "crafting/signs/CraftSignSound.hpp"
#include "crafting/stations/CraftStationBehaviour.hpp"

/// The sign over a station.
class UICraftStationProcess final : public CraftSign {
public:
    DESCRIBED(UICraftStationProcess);

    void UpdateState() override
    {
        if (!_data) return;
        const CraftStationBehaviourProcess& crafts = _data->Process();
        // Each state is compared with the one set before it, so several in a row are applied one
        // by one and the last one stays.
        for (const State state :
             GetStates({crafts.CountProcess(), crafts.CountComplete(), crafts.CountEmpty(), crafts.countProcessSlots}))
            if (state != _state) SetState(state);
    }

protected:
    void OnWake() override
    {
        CraftSign::OnWake();
        _data = CraftStationBehaviour::Find(_type);
        // Set directly, since _state already starts as Afk and UpdateState would skip it without
        // drawing the look.
        SetState(State::Afk);
    }

    void OnEnabled() override
    {
        for (Event<>* change : GetChanges()) change->Add(this, &UICraftStationProcess::UpdateState);
    }

    // Events tell only of later changes, so the state the station is already in is read once here.
    void OnFirstFrame() override { UpdateState(); }

    void OnDisabled() override
    {
        for (Event<>* change : GetChanges()) change->Remove(this, &UICraftStationProcess::UpdateState);
    }

private:
    std::vector<Event<>*> GetChanges() const
    {
        // Without a station there is nothing to listen to, and the sign stays Afk.
        if (!_data) return {};
        CraftStationBehaviourProcess& crafts = _data->Process();
        return {&crafts.onAdd,    &crafts.onCraft,       &crafts.onGet,  &crafts.onReadyGet,
                &crafts.onRemove, &crafts.onUpdateOrder, &crafts.onPause};
    }

    void SetState(State state)
    {
        // Kept even if there is no look for it; then nothing is drawn or announced, so the sound
        // component hears nothing either.
        _state = state;
        const StateData* const look = FindLook(state);
        if (!look) return;
        ApplyLook(*look);
        onChangeState(state);
    }

    CraftStationEnumType _type{};

    Ref<CraftStationInstanceData> _data;
    State _state = State::Afk;
};
DESCRIBE(UICraftStationProcess) { FIELDS(_type); }

class UICraftStationProcessSound final : public CraftSignSound {
public:
    DESCRIBED(UICraftStationProcessSound);

protected:
    void OnEnabled() override
    {
        _uiCraftStationProcess->onChangeState.Add(this, &UICraftStationProcessSound::PlaySound);
    }
    void OnDisabled() override
    {
        _uiCraftStationProcess->onChangeState.Remove(this, &UICraftStationProcessSound::PlaySound);
    }

private:
    void PlaySound(CraftSign::State state)
    {
        Play(state, _uiCraftStationProcess->Owner());
        if (state == CraftSign::State::ProcessAndComplete) StartProgress();
    }

    Ref<UICraftStationProcess> _uiCraftStationProcess;
};
DESCRIBE(UICraftStationProcessSound) { FIELDS(_uiCraftStationProcess); }

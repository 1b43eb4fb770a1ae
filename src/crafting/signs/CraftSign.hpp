#pragma once
#include "engine/object/Component.hpp"

class GearAnimation;
class Group;
class PointAnimation;

/// Floats over a place to craft at, and tells from afar whether it idles, works or has something ready. Several states
/// hold at once; it goes through them in their order, and shows each one for which it has a look.
class CraftSign : public Component {
public:
    DESCRIBED(CraftSign);

    enum class State : int { Afk, Process, Complete, ProcessAndComplete, MinOneEmptySlot, AllProcess, MinOneComplete };

    struct StateData {
        std::string descriprion; ///< a note for its author
        State state = State::Afk;
        bool enable = true;
        int priorityId = -1; ///< the workshop's: a look keeps later ones with a higher number away; -1 = none
        bool hideCanvas = false, enableGearAnimation = false, enablePointAnimation = false;
        std::vector<Ref<SceneObject>> activateObjects; ///< hidden by all other looks
        DESCRIBED(StateData);
    };

    Event<State> onChangeState; ///< it has taken on the look of this state

    void Show();
    void Hide();
    void SetEnableCanvas(bool enable);
    virtual void UpdateState() = 0;

protected:
    /// Numbers of process slots.
    struct Counts {
        int process, complete, empty, all;
    };

    void OnWake() override;

    static std::vector<State> GetStates(Counts counts);
    const StateData* FindLook(State state) const; ///< none when the state has no look, or that is not enabled
    void ApplyLook(const StateData& look);

private:
    std::vector<StateData> _states;
    Ref<Group> _canvasGroup;
    Ref<GearAnimation> _gearAnimation;
    Ref<PointAnimation> _pointAnimation;
};
ENUM_NAMES(CraftSign::State, Afk, Process, Complete, ProcessAndComplete, MinOneEmptySlot, AllProcess, MinOneComplete)

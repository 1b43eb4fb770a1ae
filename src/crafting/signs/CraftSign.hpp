#pragma once
#include "engine/object/Component.hpp"

class GearAnimation;
class Group;
class PointAnimation;

/// Floats over a place to craft at, and tells from afar whether it idles, works or has something ready. When several
/// states hold at once, the one that stands last in `State` is shown.
class CraftSign : public Component {
public:
    DESCRIBED(CraftSign);

    enum class State : int { Afk, Process, Complete, ProcessAndComplete, MinOneEmptySlot, AllProcess, MinOneComplete };

    struct StateData {
        std::string descriprion; ///< a note for designers
        State state = State::Afk;
        bool enable = true;
        /// Only for the workshop's sign: when several states hold at once, the look with the lowest number is shown.
        /// With -1, the order in `State` decides.
        int priorityId = -1;
        bool hideCanvas = false, enableGearAnimation = false, enablePointAnimation = false;
        std::vector<Ref<SceneObject>> activateObjects; ///< shown by the looks that list them, hidden by all others
        DESCRIBED(StateData);
    };

    Event<State> onChangeState; ///< raised when the sign has taken on the look of this state

    void Show();
    void Hide();
    void SetEnableCanvas(bool enable);
    virtual void UpdateState() = 0;

protected:
    /// How many slots are working, done and empty, and how many there are.
    struct Counts {
        int process, complete, empty, all;
        bool operator==(const Counts&) const = default;
    };

    void OnWake() override;

    static std::vector<State> GetStates(Counts counts);
    const StateData* FindLook(State state) const; ///< none when the state has no look, or its look is not enabled
    void ApplyLook(const StateData& look);

private:
    std::vector<StateData> _states;
    Ref<Group> _canvasGroup;
    Ref<GearAnimation> _gearAnimation;
    Ref<PointAnimation> _pointAnimation;
};
ENUM_NAMES(CraftSign::State, Afk, Process, Complete, ProcessAndComplete, MinOneEmptySlot, AllProcess, MinOneComplete)

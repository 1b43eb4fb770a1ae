#pragma once
#include "crafting/stations/CraftStationBehaviourData.hpp"
#include "engine/math/Vector2.hpp"
#include "engine/object/Component.hpp"

class CountIconPopup;
class CraftStationInstanceData;
class ProcessTimer;
class Sprite;
class UIResourceSlot;

/// Shows one slot of a station. The station itself counts the time. The timer here only shows it, and tells the station
/// when the player skips time.
class UICraftStationProcessSlot final : public Component {
public:
    DESCRIBED(UICraftStationProcessSlot);

    enum class State : int { Empty, Process, Complete, Pause };

    struct StatePreset {
        State state = State::Empty;
        Ref<Sprite> background; ///< background of the tile that shows the product
        std::vector<Ref<SceneObject>> activateObjects, deactivateObjects;
        DESCRIBED(StatePreset);
    };

    /// Shows this record. Called again when the station has changed the order of its slots.
    void SetData(CraftStationInstanceData& data, std::shared_ptr<CraftStationBehaviourData::ProcessSlotData> record);
    void OnGet(); ///< collects the product; called by a button

    bool IsProcess() const { return _currentState == State::Process; }

private:
    void Listen(CraftStationInstanceData& data);
    void UpdateData();
    void ShowCraft();
    void SetState(State state);
    void RemoveLostTime(float seconds);

    Ref<UIResourceSlot> _craftSlot;
    Ref<CountIconPopup> _addResourcePopup;
    Ref<ProcessTimer> _processTimer;
    std::vector<StatePreset> _statePresets;

    State _currentState = State::Empty;
    Vector2 _startPositionAddResourcePopup;
    Ref<CraftStationInstanceData> _data;
    std::shared_ptr<CraftStationBehaviourData::ProcessSlotData> _slotData;
};
ENUM_NAMES(UICraftStationProcessSlot::State, Empty, Process, Complete, Pause)

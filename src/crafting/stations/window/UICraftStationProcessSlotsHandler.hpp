#pragma once
#include "engine/object/Component.hpp"

class AudioSource;
class CraftStationInstanceData;
class Text;
class UICraftStationPopup;
class UICraftStationProcessSlot;

/// Shows the crafts under way in a station's window, and how many of the slots are taken. A clock ticks while a craft
/// runs.
class UICraftStationProcessSlotsHandler final : public Component {
public:
    DESCRIBED(UICraftStationProcessSlotsHandler);

    void SetSlotTemplate(SceneObject* pattern) { _template = pattern; }
    void OnUpdate(); ///< to be called when a slot has changed its look

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void InitSlots(CraftStationInstanceData& data);
    void UpdateSlots();
    void UpdateCountText() const;
    void UpdateTimerSound() const;

    Ref<UICraftStationPopup> _craftStationPopup;
    Ref<SceneObject> _parent, _template;
    Ref<Text> _countText;
    Ref<AudioSource> _timerAudio;

    Ref<CraftStationInstanceData> _data;
    std::vector<Ref<UICraftStationProcessSlot>> _slots; ///< one for each slot of the station, in the same order
};

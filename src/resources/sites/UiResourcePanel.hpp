#pragma once
#include "resources/sites/UiResourcePanel_Slot.hpp"

class Image;
class InventoryCollection;

/// A board in the world that shows items with their amounts.
class UiResourcePanel final : public Component {
public:
    DESCRIBED(UiResourcePanel);
    static constexpr int order = -1;
    enum class State {
        None, ///< the board is switched off
        Default,
        NotEnoughResources ///< the board pulses and shows its outline
    };

    /// Leaves out items with an amount of 0, unless there is only one item.
    void ContentUpdate(const InventoryCollection& requiredResources);
    void Content_SetActive(bool value) { _content->SetActive(value); }
    UiResourcePanel_Slot& GetSlot(int i) const { return *_slots.at(i); }
    int GetSlotsCount() const { return int(_slots.size()); }
    UiResourcePanel_Slot& CreateSlot();
    void RemoveSlot(UiResourcePanel_Slot& slot);
    void SlotsClear() { SetSlotsCount(0); }

    void SetState(State state);
    void ResetAnimations();
    Vector3 startScale() const { return _startScale; }

protected:
    void OnWake() override { _startScale = Owner().GetLocalScale(); }
    void OnEnabled() override;
    void OnDisabled() override;

private:
    void SetSlotsCount(int count);
    void SetPulsing(bool isPulsing);

    // Authored
    bool _useMinSlotsCount = true; ///< adds empty slots until there are `_minSlotCount`
    int _minSlotCount = 0;
    Ref<SceneObject> _content; ///< parent of the slots
    Ref<UiResourcePanel_Slot> _slotTemplate;
    Ref<Image> _outline;

    std::vector<Ref<UiResourcePanel_Slot>> _slots;
    Vector3 _startScale;
    State _state = State::None;
};
ENUM_NAMES(UiResourcePanel::State, None, Default, NotEnoughResources)

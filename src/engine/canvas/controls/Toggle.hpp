#pragma once
#include "engine/canvas/controls/PushControl.hpp"

class ToggleGroup;

/// A switch that the player turns on and off.
class Toggle final : public PushControl {
public:
    DESCRIBED(Toggle);
    SceneEvent<bool> onValueChanged;

    bool IsOn() const { return _isOn; }
    void SetOn(bool value);
    /// Switches it without raising the event.
    void ShowOn(bool value);
    /// At most one toggle of a group is on.
    void SetGroup(ToggleGroup* group);

protected:
    void OnWake() override;
    void Use() override;

private:
    friend class ToggleGroup;

    bool _isOn = false;
    Ref<ToggleGroup> _group;
    Ref<SceneObject> _mark; ///< shown while it is on
};

class ToggleGroup final : public Component {
public:
    DESCRIBED(ToggleGroup);
    /// Whether the player may switch off all toggles of the group.
    bool AllowsNone() const { return _allowsNone; }

private:
    friend class Toggle;
    void Add(Toggle& toggle);
    void SwitchOffAllBut(const Toggle& chosen);

    bool _allowsNone = false;
    std::vector<Ref<Toggle>> _toggles;
};

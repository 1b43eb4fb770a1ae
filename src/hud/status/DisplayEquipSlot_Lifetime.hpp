#pragma once
#include "engine/object/Component.hpp"

class Group;
class Image;
class Text;

/// Beside a slot of the tool row: shows for how long the player may keep a tool that is only lent.
class DisplayEquipSlot_Lifetime final : public Component {
public:
    DESCRIBED(DisplayEquipSlot_Lifetime);
    /// To be called, too, by whoever changes the time that is left.
    void Restart();
    /// "2d:05h", "1:01:01" or "01:01", in the player's language.
    static std::string FormatTime(int seconds);

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    Routine CountDown();

    Ref<Image> _energyBar;
    Ref<Group> _blackoutGroup;
    Ref<Text> _timerLabel;
};

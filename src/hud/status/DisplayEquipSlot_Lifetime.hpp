#pragma once
#include "engine/object/Component.hpp"

class Group;
class Image;
class Text;

/// Shows for how long the player may keep a tool that is only lent. It stands on the object of the tool's
/// `UIDisplayEquipSlot`.
class DisplayEquipSlot_Lifetime final : public Component {
public:
    DESCRIBED(DisplayEquipSlot_Lifetime);
    /// Starts the countdown with the time that is left now. Call it after you have changed that time.
    void Restart();
    /// Returns a text such as "2d:05h", "1:01:01" or "01:01", in the player's language.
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

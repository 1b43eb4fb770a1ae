#include "engine/canvas/controls/Button.hpp"
#include "ui/haptics/TapticBehaviour.hpp"
#include <optional>

/// Lets the phone vibrate when the button beside it is pressed.
class TapticOnButtonClick final : public Component {
public:
    DESCRIBED(TapticOnButtonClick);

    void RunTaptic()
    {
        if (!_tapticBehaviour) _tapticBehaviour = CreateEmitter();
        _tapticBehaviour->RunTaptic();
    }

protected:
    void OnWake() override
    {
        const Ref<Button> button = GetComponent<Button>();
        button->onClick.Add(this, &TapticOnButtonClick::RunTaptic);
    }
    void OnFrame() override
    {
        if (_tapticBehaviour) _tapticBehaviour->UpdateTimer();
    }

private:
    TapticBehaviour CreateEmitter() const
    {
        if (_byType) return {_type, _hapticType, _isSingle, true};
        return {int(_rangeBPM.x), int(_rangeBPM.y), _hapticType, _isSingle, true};
    }

    HapticType _hapticType = HapticType::LightImpact;
    bool _isSingle = true; ///< every press pulses, however soon after the last one
    bool _byType = true;   ///< the rates are those of the type's preset, else its own
    TapticType _type = TapticType::Default;
    Vector2 _rangeBPM{240, 240};

    std::optional<TapticBehaviour> _tapticBehaviour;
};
DESCRIBE(TapticOnButtonClick)
{
    FIELDS(_hapticType, _isSingle, _byType, _type, _rangeBPM);
    OPERATIONS(RunTaptic);
}

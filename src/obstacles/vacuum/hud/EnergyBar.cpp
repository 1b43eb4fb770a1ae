/*
 * Each frame this shows or hides the ring from the state of the gun, then renews its fill and
 * colour while it is in view. The alarm for overheating runs apart from that: the gun's event
 * starts or ends tweens that go on without the frame updates. The component listens only while it
 * is enabled, and OnWake has to find the gun before that.
 */
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/time/Gradient.hpp"
#include "obstacles/RadialProgressBar_FillAmountConverter.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "obstacles/vacuum/VaccumGunAreaTrigger.hpp"
#include "obstacles/vacuum/hud/GaugeParts.hpp"

/// The ring over the player that shows the energy of the gun above it, while he digs or stands in a place for that.
class EnergyBar final : public Component {
public:
    DESCRIBED(EnergyBar);

protected:
    void OnWake() override
    {
        _diggingSand = Owner().GetComponentInParent<Player_DiggingSand>();
        if (!_diggingSand->UseEnergy()) Owner().SetActive(false);
    }
    void OnEnabled() override { _diggingSand->onOverheated.Add(this, &EnergyBar::OnOverheated); }
    void OnDisabled() override { _diggingSand->onOverheated.Remove(this, &EnergyBar::OnOverheated); }

    void OnAfterFrame() override
    {
        const Player_DiggingSand& gun = *_diggingSand;
        // Without a slot for the gun the ring stays hidden, even in an area or while digging.
        GaugeParts::SetShown(*_uiElement, gun.VgSlot() && (gun.VgAreaTrigger()->HasAreas() || gun.IsDigging()));
        if (!_uiElement->IsShowed()) return;
        _amountImage->SetFill(_fillAmountConverter.Apply(gun.EnergyNormalized()));
        _amountImage->SetColor(gun.IsOverheated() ? _overheatedColor
                                                  : _amountGradient.Evaluate(gun.EnergyNormalized()));
    }

private:
    void OnOverheated(bool isOverheated)
    {
        // The alarm's tweens swing back and forth without end, so the old ones have to go before
        // either branch starts new ones on the same targets.
        if (_overheatingFlashingEnabled) Tween::KillAllOf(*_overheatingFlashingLayer);
        Tween::KillAllOf(*_energyIcon);
        if (isOverheated)
            StartAlarm();
        else
            EndAlarm();
    }

    void StartAlarm() const
    {
        if (_overheatingFlashingEnabled)
            Tween::Alpha(*_overheatingFlashingLayer, 1, _overheatingFlashingFrequency)
                .From(0.0f)
                .Ease(InSine)
                .BackAndForth();
        Tween::Color(*_energyIcon, _energyIconFlashColor, GaugeParts::beat).From(Color()).Ease(InSine).BackAndForth();
        GaugeParts::Throb(_energyIcon->Owner());
    }

    void EndAlarm() const
    {
        constexpr float settling = 0.2f; // seconds
        if (_overheatingFlashingEnabled) Tween::Alpha(*_overheatingFlashingLayer, 1, GaugeParts::beat);
        Tween::Color(*_energyIcon, Color(), GaugeParts::beat).Ease(InSine);
        // The throbbing is a tween on the icon's object, not on its image, so the kill in
        // OnOverheated does not reach it.
        Tween::KillAllOf(_energyIcon->Owner());
        // The pulse may be cut off anywhere between 1 and 1.15, so the icon is led back to its
        // normal size.
        Tween::Scale(_energyIcon->Owner(), 1, settling).Ease(OutSine);
    }

    Gradient _amountGradient; ///< from empty to full
    Color _overheatedColor;
    Ref<Image> _amountImage;
    RadialProgressBar_FillAmountConverter _fillAmountConverter;
    bool _overheatingFlashingEnabled = false;
    Ref<Group> _overheatingFlashingLayer;
    // A larger value blinks more slowly: at 0.3, there and back takes 0.6 seconds.
    float _overheatingFlashingFrequency = 0.3f; ///< seconds of half a blink
    Color _energyIconFlashColor;
    Ref<Image> _energyIcon;
    Ref<UIElement> _uiElement;

    Ref<Player_DiggingSand> _diggingSand;
};
DESCRIBE(EnergyBar)
{
    FIELDS(_amountGradient, _overheatedColor, _amountImage, _fillAmountConverter, _overheatingFlashingEnabled,
           _overheatingFlashingLayer, _overheatingFlashingFrequency, _energyIconFlashColor, _energyIcon, _uiElement);
}

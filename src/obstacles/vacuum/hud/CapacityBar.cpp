/*
 * After each frame this polls the gun, lets IsWanted decide whether the ring is in view, and has
 * Refresh renew the fill and the count only while it is. SetMax swaps the counter and the label
 * for a full gun, and both labels overlap by fading rather than by being switched on and off.
 * Inventory events come in beside the polling and can hold the ring in view briefly or take it
 * away at once. The state that links these paths is `_valueChangedTime` and `_isMax`, both of
 * which IsWanted reads.
 */
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/time/Time.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/IDiNode.hpp"
#include "obstacles/RadialProgressBar_FillAmountConverter.hpp"
#include "obstacles/sand/SandPlaneClosestTrigger.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "obstacles/vacuum/VaccumGunAreaTrigger.hpp"
#include "obstacles/vacuum/hud/GaugeParts.hpp"

/// The ring over the player that counts his finds against the capacity of the gun above it, if that has one.
class CapacityBar final : public Component {
public:
    DESCRIBED(CapacityBar);

protected:
    void OnWake() override
    {
        _diggingSand = Owner().GetComponentInParent<Player_DiggingSand>();
        // The label stays active but transparent, because SetMax brings it in by its alpha alone.
        _counterMaxLabel->Owner().SetActive(true);
        _counterMaxLabel->SetColor(_counterMaxLabel->GetColor().WithAlpha(0));
        IDiNode::Of(Owner()).Get<CharacterInventory>()->Collection().OnSlotChanged.Add(this,
                                                                                       &CapacityBar::OnSlotChanged);
        if (!_diggingSand->UseResourceCapacity()) Owner().SetActive(false);
    }

    void OnAfterFrame() override
    {
        // This comes before the amount is compared, so a change in the amount starts to count
        // towards IsWanted one frame later.
        GaugeParts::SetShown(*_uiElement, IsWanted());
        const int amount = _diggingSand->CollectedAmount();
        if (std::exchange(_lastAmount, amount) != amount) _valueChangedTime = afterChange;
        _valueChangedTime = std::max(_valueChangedTime - Time::Delta(), 0.0f);
        if (_uiElement->IsShowed()) Refresh(amount);
    }

private:
    static constexpr float afterChange = 0.1f; ///< seconds for which it stays

    void OnSlotChanged(const ChangeArgs& change)
    {
        // Two items matter here; changes to other slots leave the ring alone.
        if (change.element != _superHooverItem && change.element != _iapHooverItem) return;
        if (change.IsSlotRemoved()) {
            _valueChangedTime = afterChange;
        } else if (change.IsSlotAdded()) {
            SetMax(false);
            // Hides the ring at once, though the next OnAfterFrame shows it again if IsWanted
            // still holds.
            _uiElement->Hide();
        }
    }

    bool IsWanted() const
    {
        const Player_DiggingSand& gun = *_diggingSand;
        if (!gun.VgSlot()) return false;
        const auto canBeDug = [&gun](const Ref<SandPlane>& plane) {
            // A plane may be empty or lack a SandPlaneGameplay, and neither counts as ground to
            // dig.
            const auto* const patch = plane ? plane->GetComponent<SandPlaneGameplay>() : nullptr;
            return patch && gun.HasRequiredTool(patch->ToolRequiredLevel);
        };
        return gun.VgAreaTrigger()->HasAreas() || _valueChangedTime > 0 || gun.IsDigging() ||
               std::ranges::any_of(_activateTrigger->sandPlanes(), canBeDug) || (_needShowIfMaxCapacity && _isMax);
    }

    void Refresh(int amount)
    {
        const Player_DiggingSand& gun = *_diggingSand;
        const bool isEndless = gun.UnlimitedSpace() || gun.IsUsingSuperHoover;
        _fillAmountImage->SetFill(_fillAmountConverter.Apply(gun.GetResourceFillProgress()));
        _counterLabel->SetText(std::to_string(amount) + "/" + (isEndless ? "∞" : std::to_string(gun.Capacity())));
        // With a capacity of 50, a count of 49 keeps the counter and 50 brings the other label. An
        // endless gun is never full, whatever it holds.
        SetMax(!isEndless && amount >= gun.Capacity());
    }

    void SetMax(bool isMax)
    {
        constexpr float fadeOut = 0.1f; // seconds
        // Refresh calls this on every frame in view, so without this exit the fades and the
        // throbbing would start over each time.
        if (std::exchange(_isMax, isMax) == isMax) return;
        Text &coming = isMax ? *_counterMaxLabel : *_counterLabel, &going = isMax ? *_counterLabel : *_counterMaxLabel;
        // A fade from an earlier swap may still run, and would pull the alpha the other way.
        Tween::KillAllOf(coming);
        Tween::KillAllOf(going);
        Tween::Alpha(coming, 1, GaugeParts::beat);
        Tween::Alpha(going, 0, fadeOut);
        if (isMax)
            GaugeParts::Throb(_counterMaxLabel->Owner());
        else
            Tween::KillAllOf(_counterMaxLabel->Owner());
    }

    bool _needShowIfMaxCapacity = false; ///< keeps the ring in view while it is full
    Ref<Image> _fillAmountImage;
    RadialProgressBar_FillAmountConverter _fillAmountConverter;
    Ref<Text> _counterLabel, _counterMaxLabel;
    Ref<UIElement> _uiElement;
    Ref<SandPlaneClosestTrigger> _activateTrigger;
    Ref<InventoryElement> _superHooverItem, _iapHooverItem;

    Ref<Player_DiggingSand> _diggingSand;
    bool _isMax = false;
    int _lastAmount = 0;
    float _valueChangedTime = 0; ///< seconds
};
DESCRIBE(CapacityBar)
{
    FIELDS(_needShowIfMaxCapacity, _fillAmountImage, _fillAmountConverter, _counterLabel, _counterMaxLabel, _uiElement,
           _activateTrigger, _superHooverItem, _iapHooverItem);
}

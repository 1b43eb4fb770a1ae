/*
 * Sells an open offer and shows how its purchase gets on. A press on the button starts the
 * purchase through the station's process, whose events, like changes of the player's bag, lead
 * back to UpdateData. ShowOffer then redraws the slot and switches between the open state and the
 * countdown, depending on whether a purchase of the same recipe is running. Skipped time travels
 * the other way, from the timer to the process.
 */
#include "crafting/shared/Craft.hpp"
#include "crafting/shared/CraftViews.hpp"
#include "crafting/signs/PointAnimation.hpp"
#include "crafting/stations/CraftStationBehaviourProcess.hpp"
#include "crafting/stations/window/UICraftStationPopup.hpp"
#include "engine/canvas/Element.hpp"
#include "hud/resource_list/UIResourceList.hpp"
#include "items/inventory/CharacterInventoryCollection.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "sounds/UISounds.hpp"
#include "trade/trader/TraderSlot.hpp"
#include "ui/UIEffects.hpp"
#include "ui/UIManager.hpp"
#include "ui/popups/CountIconPopup.hpp"
#include "ui/widgets/UIButtonEnableSwitch.hpp"
#include "ui/widgets/UIResourceSlot.hpp"
#include "upgrades/IGetResourceTransitionButton.hpp"
#include "upgrades/timer/ProcessTimer.hpp"

/// An offer that can be bought: its price and its button or, while it is on its way, its countdown.
class UITraderRecipeSlot final : public TraderSlot, public IGetResourceTransitionButton {
public:
    DESCRIBED(UITraderRecipeSlot);

    void OnCraft()
    {
        // When the process refuses the purchase, no gain may be shown, so everything after this
        // depends on its answer.
        if (!Purchases().StartCraft(*_slotData)) return;
        ShowPurchase();
        // This may have been the last purchase allowed, which can leave the whole group with
        // nothing to show.
        UpdateGroup();
    }
    void OnSmh() { StepAside(); }

    bool ChangePosition() const override { return false; }
    // This and Collection can be asked before SetData has run, so they answer "no" and an empty
    // collection while there is no offer.
    bool IsEnableGetResource() const override { return _slotData && Offer().OffersResources(); }
    InventoryCollection Collection() const override { return _slotData ? Offer().Cost() : InventoryCollection(); }
    Event<>& OnUpdate() override { return onUpdateDefault; }
    Event<>& OnSMH() override { return onSMH; }

protected:
    void Listen() override
    {
        CraftStationBehaviourProcess& purchases = Purchases();
        for (Event<>* change :
             {&purchases.onAdd, &purchases.onReadyGet, &purchases.onRemoveLostTime, &purchases.onPause})
            change->Add(this, &UITraderRecipeSlot::UpdateData);
        // The bag is optional: without one, the slot is redrawn on the other events alone.
        if (const Ref bag = Craft::Bag())
            bag->OnChanged.Add(this, [this] {
                if (IsLive()) UpdateData();
            });
        _processTimer->onSkipTimer.Add(this, &UITraderRecipeSlot::RemoveLostTime);
        onSMH.Add(this, &UITraderRecipeSlot::OnSmh);
    }

    void ShowOffer() override
    {
        using Look = UIButtonEnableSwitch::State;
        const Purchase* const running = FindRunning();
        _openState->SetActive(!running);
        _timerState->SetActive(running);
        // The same timer serves one purchase after another, so it is cancelled when none is
        // running, rather than only hidden along with its state.
        running ? ShowCountdown(*running) : _processTimer->Cancel();
        CraftViews::ShowProduct(*_craftSlot, Offer());
        CraftViews::ShowIngredients(_recipeSlots, Offer());
        _uiButtonEnableSwitch->SetState(Purchases().CanCraft(*_slotData) ? Look::Enable : Look::Disable);
        _pointAnimation->Owner().SetActive(ShowNewMarker());
        onUpdateDefault();
    }

private:
    using Purchase = CraftStationBehaviourData::ProcessSlotData;

    // Needs _slotData; callers that may run before SetData have to test it first.
    Craft Offer() const { return Craft(*_slotData->recipe); }

    /// Finds a purchase under way. One that only waits to be collected does not keep him from buying more.
    Purchase* FindRunning() const
    {
        // Purchases are matched by recipe, so if the same recipe is under way twice, the first in
        // the list is shown and skipped.
        for (const auto& purchase : Purchases().ProcessSlots())
            if (purchase->IsProcess() && purchase->recipe.Get() == _slotData->recipe.Get()) return purchase.get();
        return nullptr;
    }

    void ShowCountdown(const Purchase& purchase) const
    {
        _processTimer->AdPlacementKey = Offer().GetADPlacement();
        // Each redraw starts the timer again from the times in the purchase, so the process holds
        // the true progress and the widget only displays it.
        _processTimer->StartTimer(purchase.lostTime, purchase.allTime, /*isLoad*/ false, /*isReplay*/ true);
        _processTimer->SetPause(purchase.isPause);
        if (purchase.isPause) _processTimer->ResetVisual();
    }

    void RemoveLostTime(float seconds)
    {
        // The purchase is looked up again instead of being remembered from the last redraw; if it
        // is no longer running, the skip does nothing.
        if (Purchase* const running = FindRunning())
            Purchases().Skip(*running, seconds, _processTimer->GemsConsumedForSkip);
    }

    /// "+10" rises, and icons fly to his bag, although the goods come later.
    void ShowPurchase() const
    {
        constexpr float flightTime = 0.75f; // seconds
        // Under the window: this slot may just have been hidden.
        SceneObject& window = Owner().RequireInParent<UICraftStationPopup>().Owner();
        // The popup is placed under the window, so the point has to be converted into the window's
        // own coordinates first.
        const Vector3 start = window.ToLocal(_addResourcePopupPoint->GetPosition());
        CraftViews::ShowGain(*_countIconPopup, window, {start.x, start.y}, Offer());

        const Ref effects = UIManager::GetModule<UIEffects>();
        const auto* const bag = DiNodeExternal::TryGet<UIResourceList>();
        // The flight is only decoration: without the effects or the resource list it is left out,
        // and the sound still plays.
        if (effects && bag)
            effects->FlyObject(*_button, *bag->Pivot(), flightTime, Offer().Icon(), Offer().ProductCount());
        UISounds::Instance().PlayGemsFlySound();
    }

    Ref<UIButtonEnableSwitch> _uiButtonEnableSwitch;
    Ref<ProcessTimer> _processTimer;
    // Just one of these is active after a redraw: _timerState while a purchase is running,
    // otherwise _openState.
    Ref<SceneObject> _openState, _timerState;
    Ref<SceneObject> _addResourcePopupPoint;
    Ref<CountIconPopup> _countIconPopup;
    Ref<UIResourceSlot> _craftSlot;
    Ref<PointAnimation> _pointAnimation; ///< while the offer is new
    Ref<Element> _button;
    std::vector<Ref<UIResourceSlot>> _recipeSlots; ///< show the price

    // Both are handed out by reference through the interface: onUpdateDefault is raised at the end
    // of each redraw, and whoever raises onSMH makes the window step aside.
    Event<> onUpdateDefault, onSMH;
};
DESCRIBE(UITraderRecipeSlot)
{
    FIELDS(_uiButtonEnableSwitch, _processTimer, _openState, _timerState, _addResourcePopupPoint, _countIconPopup,
           _craftSlot, _pointAnimation, _button, _recipeSlots);
    OPERATIONS(OnCraft, OnSmh);
}

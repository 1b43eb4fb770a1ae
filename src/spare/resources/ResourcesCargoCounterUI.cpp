/*
 * Keeps a label in step with a stockpile in two ways: the stockpile's events call `UpdateCounter`
 * at once, and a repeating timer calls it while the component is enabled. The events are bound
 * once on waking, whereas the timer starts and ends with each enabling and disabling.
 */
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "items/elements/CommonItem.hpp"
#include "resources/stock/ResourcesCargo.hpp"

/// Shows the item of a stockpile and how full that is: "17/20".
class ResourcesCargoCounterUI final : public Component {
public:
    DESCRIBED(ResourcesCargoCounterUI);

    void UpdateCounter()
    {
        const ResourcesCargo& cargo = *_resourcesCargo;
        _counterLabel->SetText(std::to_string(cargo.FillSlots()) + "/" + std::to_string(cargo.MaxSlotsCount()));
    }

protected:
    void OnWake() override
    {
        ResourcesCargo& cargo = *_resourcesCargo;
        // One handler serves all five events, because it reads both numbers afresh and needs no
        // argument.
        for (Event<>* event : {&cargo.onCapacityChanged, &cargo.onElementRemoved, &cargo.onResourceAdded,
                               &cargo.onUpdateAmount, &cargo.onSlotsChanges})
            event->Add(this, &ResourcesCargoCounterUI::UpdateCounter);
    }

    void OnEnabled() override
    {
        constexpr float pause = 0.2f; // not every change of the room is announced
        // The handle is kept because the repetition has no end of its own; `OnDisabled` kills it.
        _refresh = Tween::Call(*this, pause, [this] { UpdateCounter(); }).Repeat();
    }

    void OnFirstFrame() override { _icon->SetSprite(_resourcesCargo->CargoResourceType()->icon()); }
    void OnDisabled() override { _refresh.Kill(); }

private:
    // Authored
    Ref<ResourcesCargo> _resourcesCargo;
    Ref<Text> _counterLabel;
    Ref<Image> _icon;

    Tween _refresh;
};
DESCRIBE(ResourcesCargoCounterUI)
{
    FIELDS(_resourcesCargo, _counterLabel, _icon);
    OPERATIONS(UpdateCounter);
}

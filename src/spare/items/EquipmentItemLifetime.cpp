#include "engine/Engine.hpp"
#include "engine/time/Time.hpp"
#include "items/attributes/GameplayAttributes.hpp"
#include "items/equipment/CharacterEquipment.hpp"
#include "items/inventory/IInventory.hpp"
#include "kernel/services/DiNode.hpp"

/// Takes a tool out of hand and bag when its time is over. The time begins anew whenever the effect does.
class EquipmentItemLifetime final : public GameplayEffect, public IMagnitudeApplicationWithCalculator {
public:
    DESCRIBED(EquipmentItemLifetime);

    void ApplyMagnitudes(const IMagnitudeCalculator& calculator) override
    {
        _timer = calculator.Calc(_timer, _timerMagnitude);
    }

    void Activate(GameplayAttributes& attrs) override
    {
        const auto* const node = attrs.GetComponent<DiNode>();
        if (!node) return;
        _characterInventory = node->TryGet<IInventory>();
        _characterEquipment = node->TryGet<CharacterEquipment>();
        if (_characterInventory && _characterEquipment)
            _countdown = Engine::Get().routines.Start(*this, &attrs.Owner(), CountDown());
    }

    void Deactivate(GameplayAttributes&) override { Engine::Get().routines.Stop(std::exchange(_countdown, 0)); }

private:
    Routine CountDown()
    {
        for (float left = _timer; left > 0; left -= Time::Delta()) co_await NextFrame{};

        // Put aside for another tool, it would come back into his hand for good.
        const auto putAside = _characterEquipment->GetCachedSlot(_equipmentItem->Type());
        if (putAside && putAside->Data() == _equipmentItem.Get())
            _characterEquipment->RemoveFromCache(_equipmentItem->Type());
        _characterEquipment->RemoveEquipment(*_equipmentItem);
        _characterInventory->Remove(_equipmentItem, 1);
    }

    float _timer = 0; ///< seconds, times the tier's magnitude
    VariableMagnitude _timerMagnitude = VariableMagnitude::NotUse;
    Ref<EquipmentItem> _equipmentItem;

    RoutineId _countdown = 0;
    Ref<IInventory> _characterInventory;
    Ref<CharacterEquipment> _characterEquipment;
};

DESCRIBE(EquipmentItemLifetime) { FIELDS(_timer, _timerMagnitude, _equipmentItem); }

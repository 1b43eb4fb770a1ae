#pragma once
#include "engine/behaviour/Task.hpp"
#include "save/data/DataContainer.hpp"

class Animator;
class CharacterEquipment;
class EquipmentItem;
class ResourcesCargo;

/// Base of the tasks in which a villager eats or drinks: he holds a prop while an animation plays once.
class ConsumeTask : public ActionTask<DataContainer> {
public:
    DESCRIBED(ConsumeTask);

protected:
    void TakeProp(EquipmentItem* prop);
    void PutPropAway();
    void OnStop(bool) override { PutPropAway(); }

    Required<Ref<::Animator>> Animator;
    Required<Ref<CharacterEquipment>> Equipment;
    Required<Ref<ResourcesCargo>> Cargo; ///< must have room for the price, which a later task pays

private:
    Ref<EquipmentItem> _prop;
};

#pragma once
#include "engine/behaviour/Task.hpp"
#include "items/equipment/Props.hpp"
#include "save/data/DataContainer.hpp"

class Animator;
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
    /// A later task puts his payment into this stockpile. Without room for the payment, he does not eat or drink.
    Required<Ref<ResourcesCargo>> Cargo;

private:
    Props _props;
};

#pragma once
#include "engine/behaviour/Task.hpp"
#include "save/data/DataContainer.hpp"

class Animator;
class CharacterEquipment;
class EquipmentItem;
class ResourcesCargo;

/// What eating and drinking share: a prop in his hand, and a state of his animator that leaves by itself.
class ConsumeTask : public ActionTask<DataContainer> {
public:
    DESCRIBED(ConsumeTask);

protected:
    void TakeProp(EquipmentItem* prop);
    void PutPropAway();
    void OnStop(bool) override { PutPropAway(); }

    Required<Ref<::Animator>> Animator;
    Required<Ref<CharacterEquipment>> Equipment;
    Required<Ref<ResourcesCargo>> Cargo; ///< must have room for the price; a later task pays that

private:
    Ref<EquipmentItem> _prop;
};

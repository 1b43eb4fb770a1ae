/*
 * Follows the equipment's events and keeps one model per place on the body. `OnEquipmentAdded`
 * leads to the place of the item's type, which finds a holder, copies the item's `EquipView`
 * template under it and, if the place has a rig, binds the copy to that. `OnEquipmentRemoved`
 * shrinks the model away.
 */
#include "items/equipment/CharacterEquipmentView.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Tween.hpp"
#include "items/equipment/EquipView.hpp"
#include "items/equipment/Equipmentizer.hpp"
#include "kernel/utilities/KeyText.hpp"

DESCRIBE(CharacterEquipmentView::SlotTransform) { FIELDS(name, eulerAngle, position); }
DESCRIBE(CharacterEquipmentView::SlotData) { FIELDS(SlotTag, Holder, Rig); }
DESCRIBE(CharacterEquipmentView::EquipmentViewSlot)
{
    FIELDS(_slotType, _isAnywayVisible, _holderType, _rigHolder, _holder, _joint, _slotsTransform, AdditionalSlots);
}
DESCRIBE(CharacterEquipmentView)
{
    FIELDS(_equipment, _viewSlots);
    OPERATIONS(SetVisibleViews);
}

void CharacterEquipmentView::OnWake()
{
    // Must run before the first `SetView`, which uses the holder that `Init` looks up by joint.
    for (EquipmentViewSlot& place : _viewSlots) place.Init(Owner());
    _equipment->OnEquipmentAdded.Add(this, [this](const auto& slot, bool) { AddView(slot); });
    _equipment->OnEquipmentRemoved.Add(this, &CharacterEquipmentView::RemoveView);
}

void CharacterEquipmentView::AddView(const CharacterEquipment::Slot& slot)
{
    for (EquipmentViewSlot& place : _viewSlots)
        if (place.Type() == slot->Data()->Type()) return place.SetView(slot);
    Log::Warning("Не найден слот для предмета", slot->Data().Get());
}

void CharacterEquipmentView::RemoveView(const CharacterEquipment::Slot& slot)
{
    // `View()` is tested first: before the first `SetView` there is no item slot to read, and
    // after `DestroyView` the old one is still set.
    for (EquipmentViewSlot& place : _viewSlots)
        if (place.View() && place.ItemSlot()->element == slot->element) return place.DestroyView();
}

void CharacterEquipmentView::SetVisibleViews(bool enable)
{
    // Acts on the models shown at the time of the call.
    for (const EquipmentViewSlot& place : _viewSlots)
        if (place.View() && !place.IsAnywayVisible()) place.View()->SetActive(enable);
}

void CharacterEquipmentView::EquipmentViewSlot::Init(const SceneObject& actor)
{
    if (!_joint.empty()) _holder = actor.Require<ModelRenderer>().GetJoint(_joint);
}

void CharacterEquipmentView::EquipmentViewSlot::SetView(const CharacterEquipment::Slot& slot)
{
    // Done before the template is looked up, so an item without a model leaves the place empty
    // instead of showing the previous one.
    DestroyView();
    _itemSlot = slot;
    const EquipmentItem& item = *slot->Data();
    const SlotData place = FindHolder(item);
    const auto* const model = slot->TryFindTemplate<EquipView>();
    if (!model) {
        Log::Error("Модель предмета:" + item.name + " не найдела для сокета:" + TextOfKey(_slotType) + " персонажа",
                   &item);
        return;
    }
    const SceneObject& original = model->Owner();
    _view = &original.Copy(place.Holder.Get());
    // The copy sits at the holder's origin unless the table below has an entry for its template.
    // The first entry of that name wins.
    _view->SetLocalPosition({});
    if (place.Rig) BindTo(*place.Rig);
    for (const SlotTransform& held : _slotsTransform)
        if (held.name == original.name) {
            _view->SetLocalPosition(held.position);
            _view->SetLocalRotation(Quaternion::Euler(held.eulerAngle));
            break;
        }
}

// Searches the additional places by the item's tag. An unknown tag is logged and falls back to the
// usual place, as an empty one does.
CharacterEquipmentView::SlotData CharacterEquipmentView::EquipmentViewSlot::FindHolder(const EquipmentItem& item) const
{
    if (!item.ViewSlotTag().empty()) {
        for (const SlotData& place : AdditionalSlots)
            if (place.SlotTag == item.ViewSlotTag()) return place;
        Log::Error("Заданный кастомный слот тэг для предмета " + item.name + " не найден. Используем дефолтный слот.");
    }
    // This type needs `_rigHolder`, whose owner becomes the model's parent. The plain holder below
    // returns no rig, so `SetView` skips the binding.
    if (_holderType == HolderType::SkinnedMesh) return {"", &_rigHolder->Owner(), _rigHolder};
    return {"", _holder, {}};
}

void CharacterEquipmentView::EquipmentViewSlot::BindTo(ModelRenderer& rig) const
{
    if (auto* const binder = _view->GetComponentInChildren<Equipmentizer>(SceneObject::Search::All))
        binder->Equip(rig);
    else
        Log::Error("A model that is worn on a figure's joints needs an Equipmentizer", &*_view);
}

void CharacterEquipmentView::EquipmentViewSlot::DestroyView()
{
    if (!_view) return;
    constexpr float shrinkTime = 0.15f;
    // `_view` is cleared at once, so the place can take a new model while the old one still
    // shrinks. The object is destroyed only when the tween completes.
    SceneObject& leaving = *std::exchange(_view, nullptr);
    Tween::Scale(leaving, 0.0f, shrinkTime).OnComplete([&leaving] { leaving.Destroy(); });
}

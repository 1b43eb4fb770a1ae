#include "items/equipment/CharacterEquipmentView.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Tween.hpp"
#include "items/equipment/EquipView.hpp"
#include "kernel/utilities/KeyText.hpp"

DESCRIBE(EquipView) {}
DESCRIBE(CharacterEquipmentView::SlotTransform) { FIELDS(name, eulerAngle, position); }
DESCRIBE(CharacterEquipmentView::SlotData) { FIELDS(SlotTag, Holder); }
DESCRIBE(CharacterEquipmentView::EquipmentViewSlot)
{
    FIELDS(_slotType, _isAnywayVisible, _holder, _joint, _slotsTransform, AdditionalSlots);
}
DESCRIBE(CharacterEquipmentView)
{
    FIELDS(_equipment, _viewSlots);
    OPERATIONS(SetVisibleViews);
}

void CharacterEquipmentView::OnWake()
{
    for (EquipmentViewSlot& place : _viewSlots) place.Init(Owner());
    _equipment->OnEquipmentAdded.Add(this, [this](const auto& slot, bool) { AddView(slot); });
    _equipment->OnEquipmentRemoved.Add(this, &CharacterEquipmentView::RemoveView);
}

void CharacterEquipmentView::AddView(const CharacterEquipment::Slot& slot)
{
    for (EquipmentViewSlot& place : _viewSlots)
        if (place.Type() == slot->Data()->Type()) return place.SetView(slot);
    Log::Warning("Не найден слот для предмета", slot->Data());
}

void CharacterEquipmentView::RemoveView(const CharacterEquipment::Slot& slot)
{
    for (EquipmentViewSlot& place : _viewSlots)
        if (place.View() && place.ItemSlot()->element == slot->element) return place.DestroyView();
}

void CharacterEquipmentView::SetVisibleViews(bool enable)
{
    for (const EquipmentViewSlot& place : _viewSlots)
        if (place.View() && !place.IsAnywayVisible()) place.View()->SetActive(enable);
}

void CharacterEquipmentView::EquipmentViewSlot::Init(const SceneObject& actor)
{
    if (!_joint.empty()) _holder = actor.GetComponent<ModelRenderer>()->GetJoint(_joint);
}

void CharacterEquipmentView::EquipmentViewSlot::SetView(const CharacterEquipment::Slot& slot)
{
    DestroyView();
    _itemSlot = slot;
    const EquipmentItem& item = *slot->Data();
    SceneObject* const holder = FindHolder(item);
    const auto* const model = slot->TryFindTemplate<EquipView>();
    if (!model) {
        Log::Error("Модель предмета:" + item.name + " не найдела для сокета:" + TextOfKey(_slotType) + " персонажа",
                   &item);
        return;
    }
    const SceneObject& original = model->Owner();
    _view = &original.Copy(holder);
    _view->SetLocalPosition({});
    for (const SlotTransform& held : _slotsTransform)
        if (held.name == original.name) {
            _view->SetLocalPosition(held.position);
            _view->SetLocalRotation(Quaternion::Euler(held.eulerAngle));
            break;
        }
}

SceneObject* CharacterEquipmentView::EquipmentViewSlot::FindHolder(const EquipmentItem& item) const
{
    if (item.ViewSlotTag().empty()) return _holder.Get();
    for (const SlotData& place : AdditionalSlots)
        if (place.SlotTag == item.ViewSlotTag()) return place.Holder.Get();
    Log::Error("Заданный кастомный слот тэг для предмета " + item.name + " не найден. Используем дефолтный слот.");
    return _holder.Get();
}

void CharacterEquipmentView::EquipmentViewSlot::DestroyView()
{
    if (!_view) return;
    constexpr float shrinkTime = 0.15f;
    SceneObject& leaving = *std::exchange(_view, nullptr);
    Tween::Scale(leaving, 0.0f, shrinkTime).OnComplete([&leaving] { leaving.Destroy(); });
}

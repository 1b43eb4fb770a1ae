#pragma once
#include "items/equipment/CharacterEquipment.hpp"

class ModelRenderer;

/// Shows on an actor's body what he wears.
class CharacterEquipmentView final : public Component {
public:
    DESCRIBED(CharacterEquipmentView);
    /// `SkinnedMesh`: the model moves with the joints of a figure; it needs an `Equipmentizer`.
    enum class HolderType : int { Transform, SkinnedMesh };

    /// How one item's model is turned and shifted at its place on the body.
    struct SlotTransform {
        std::string name; ///< name of the model's template
        Vector3 eulerAngle, position;
        DESCRIBED(SlotTransform);
    };
    /// A place on the body for the items whose `_viewSlotTag` is `SlotTag`.
    struct SlotData {
        std::string SlotTag;
        Ref<SceneObject> Holder;
        Ref<ModelRenderer> Rig; ///< the figure whose joints move the model; may be missing
        DESCRIBED(SlotData);
    };
    /// Where on the body one type of equipment is shown.
    class EquipmentViewSlot {
    public:
        DESCRIBED(EquipmentViewSlot);
        EquipmentItemType Type() const { return _slotType; }
        bool IsAnywayVisible() const { return _isAnywayVisible; }
        const CharacterEquipment::Slot& ItemSlot() const { return _itemSlot; } ///< the item that was shown last
        /// The model of `ItemSlot()`; none once that item is taken off.
        Ref<SceneObject> View() const { return _view; }

        void Init(const SceneObject& actor);
        void SetView(const CharacterEquipment::Slot& slot);
        void DestroyView();

    private:
        SlotData FindHolder(const EquipmentItem& item) const;
        void BindTo(ModelRenderer& rig) const;

        EquipmentItemType _slotType = EquipmentItemType::Head;
        bool _isAnywayVisible = true; ///< whether it stays visible in cutscenes
        HolderType _holderType = HolderType::Transform;
        Ref<ModelRenderer> _rigHolder;
        Ref<SceneObject> _holder;
        std::string _joint; ///< this joint of the actor's model holds the item; empty = `_holder` does
        std::vector<SlotTransform> _slotsTransform;
        std::vector<SlotData> AdditionalSlots;

        CharacterEquipment::Slot _itemSlot;
        Ref<SceneObject> _view;
    };

    const std::vector<EquipmentViewSlot>& Slots() const { return _viewSlots; }
    void SetVisibleViews(bool enable);

protected:
    void OnWake() override;

private:
    void AddView(const CharacterEquipment::Slot& slot);
    void RemoveView(const CharacterEquipment::Slot& slot);

    Ref<CharacterEquipment> _equipment;
    std::vector<EquipmentViewSlot> _viewSlots;
};
ENUM_NAMES(CharacterEquipmentView::HolderType, Transform, SkinnedMesh)

#pragma once
#include "config/tables/ITableRowSource.hpp"
#include "items/effects/GameplayEffect.hpp"
#include "items/elements/AttachedTemplate.hpp"
#include "items/elements/UseableItem.hpp"
#include "items/equipment/EquipmentItemTableRow.hpp"
#include "items/equipment/EquipmentItemType.hpp"
#include "items/skills/MagnitudeModificator.hpp"

/// An item that is worn and has tiers: a tool, clothing, something to hold. What a tier does not define is taken from
/// the tier below.
class EquipmentItem : public UseableItem, public ITableRowSource<EquipmentItemTableRow> {
public:
    DESCRIBED(EquipmentItem);
    struct EquipmentTierData {
        Ref<Sprite> icon;
        /// Templates of the objects that show the item. The template with an `EquipView` is shown on the actor who
        /// wears it.
        AttachedTemplate::List _attachedTemplates;
        LevelMagnitude _levelMagntiude;
        DESCRIBED(EquipmentTierData);
    };

    bool IsSaveable() const override { return _IsSaveable; }
    Ref<Sprite> DefaultIcon() const override { return _icon; }
    EquipmentItemType Type() const { return _type; }
    const std::string& ViewSlotTag() const { return _viewSlotTag; }
    const std::string& LocalizationKey() const { return _localizationKeyDisplayName; }
    bool DisableEquipOnLoad() const { return _disableEquipOnLoad; }

    // Tiers count from 0. A number that is too high stands for the last tier.
    int TiersCount() const { return int(_tiers.size()); }
    const EquipmentTierData& GetEquipmentTierData(int level) const;
    Ref<Sprite> GetIcon(int level) const; ///< none when no tier has an icon; this is logged
    /// A number of this tier, or of the next lower tier that has it. 0, with a warning, when none has it.
    float GetMagnitude(int level, VariableMagnitude magnitude, bool useModificators = true) const;
    template <class T> T* FindTemplate(int level) const
    {
        return FindInTiers<T*>(level, [](const EquipmentTierData& tier) {
            return AttachedTemplate::FindAttacthedTemplate<T>(tier._attachedTemplates);
        });
    }

    // Effects for one copy of the item, with the numbers of its tier
    GameplayEffects CreateCollectEffects(int level) const { return CreateEffects(_collectEffects, level); }
    GameplayEffects CreateWearEffects(int level) const { return CreateEffects(_wearEffects, level); }

    // What the item does to the actor who puts it on
    void Activate(SceneObject&) override {}
    void Deactivate(SceneObject&) override {}

    /// Changes only numbers that the tiers have already.
    void Import(const EquipmentItemTableRow& row) override;
    EquipmentItemTableRow Export() const override;

private:
    /// Searches this tier, then each lower one, until something is found.
    template <class Result, class Search> Result FindInTiers(int level, const Search& search) const
    {
        for (int tier = std::min(level, TiersCount() - 1); tier >= 0; --tier)
            if (Result found = search(_tiers[tier])) return found;
        return {};
    }
    GameplayEffects CreateEffects(const GameplayEffects& authored, int level) const;

    Ref<Sprite> _icon;
    EquipmentItemType _type = EquipmentItemType::Head;
    std::string _viewSlotTag; ///< names the place on the body where the item is shown; empty = the usual one
    std::string _localizationKeyDisplayName;
    bool _IsSaveable = true;
    bool _disableEquipOnLoad = false; ///< when the game is loaded, the item is not put on again
    GameplayEffects _collectEffects;  ///< act on the actor who has the item
    GameplayEffects _wearEffects;     ///< act on the actor who wears the item
    std::vector<std::shared_ptr<MagnitudeModificator>> _magnitudeModificators;
    std::vector<EquipmentTierData> _tiers;
};

#pragma once
#include "shop/packs/PackSequence.hpp"
#include "shop/rewards/GameplayRewardType.hpp"

class EquipmentItem;

/// A pack around a golden tool that lasts for some days.
class GoldPackConfig final : public GemsPackConfig {
public:
    DESCRIBED(GoldPackConfig);

    GameplayRewardType RewardType() const { return _rewardType; }
    const ItemData* GetFirstToolItemData() const; ///< whatever its count; none when it has no tool
    /// The tool that the item stands for; none for other items.
    static EquipmentItem* FindTool(const ItemData& entry);

private:
    GameplayRewardType _rewardType = GameplayRewardType::SuperPickaxeIap; ///< whose record times the tool
};

class GoldPackSequenceConfig final : public PackSequence {
public:
    DESCRIBED(GoldPackSequenceConfig);
    struct SequenceData : PackOffer {
        Ref<GoldPackConfig> Config;
        DESCRIBED(SequenceData);
    };

    bool IsEnabled() const { return _isEnabled; }
    const std::vector<SequenceData>& SequenceDatas() const { return _sequenceData; }

    /// A row that is wrong changes nothing.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    bool _isEnabled = true;
    std::vector<SequenceData> _sequenceData; ///< of two for the same tool the earlier one is offered
};

#pragma once
#include "shop/packs/PackSequence.hpp"
#include "shop/rewards/GameplayRewardType.hpp"

class EquipmentItem;

/// A pack with a golden tool that lasts for some days.
class GoldPackConfig final : public GemsPackConfig {
public:
    DESCRIBED(GoldPackConfig);

    GameplayRewardType RewardType() const { return _rewardType; }
    const ItemData* GetFirstToolItemData() const; ///< null when the pack has no tool
    /// The tool that the player gets for this item; null when the item gives no tool.
    static EquipmentItem* FindTool(const ItemData& entry);

private:
    /// The tool's kind in `GameplayRewardsService`, which counts down the tool's time.
    GameplayRewardType _rewardType = GameplayRewardType::SuperPickaxeIap;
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

    /// A row with a mistake changes nothing.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    bool _isEnabled = true;
    std::vector<SequenceData> _sequenceData; ///< if two packs have the same tool, only the first one is offered
};

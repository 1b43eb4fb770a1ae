#pragma once
#include "kernel/time/DetailedTime.hpp"
#include "shop/packs/PackSequence.hpp"

/// A pack of resources to craft with. Tables and saves call it the starter pack.
class CraftPackConfig final : public GemsPackConfig {
public:
    DESCRIBED(CraftPackConfig);

    std::vector<ItemData> GetItems() const override; ///< includes items with a count of 0
};

/// Which craft pack is on offer, and when its popup opens by itself.
class CraftPackSequenceConfig final : public PackSequence {
public:
    DESCRIBED(CraftPackSequenceConfig);
    static constexpr const char* SaveIdQuestKey = "craft_pack_sequence_quest_id";

    struct SequenceData : PackOffer {
        Ref<CraftPackConfig> Config;
        DESCRIBED(SequenceData);
    };
    struct ForceQuestData {
        bool enable = true;
        int questID = 0;
        std::string description; ///< a note for designers
        DESCRIBED(ForceQuestData);
    };

    bool Enable = true;
    /// The popup opens for the first time when the player has been in a scene for `TimerFirstShow`, and then again
    /// after each `TimerLoopShow`.
    DetailedTime TimerFirstShow, TimerLoopShow;
    bool EnableFirstTimer = true, EnableLoopTimer = true;
    int EnablePopupAtQuestID = 0;
    float DelayShowCraftPackPopupAtQuestID = 2; ///< seconds from the end of a quest in `forceQuestData` to the popup
    std::vector<ForceQuestData> forceQuestData; ///< quests at whose end the popup opens

    /// The last enabled entry whose first quest the player has reached, even if its last quest is over. If he has
    /// reached none, the first enabled entry; if none is enabled, the first entry. Null only if the list is empty.
    const SequenceData* GetSequenceElement(int questID) const;
    static int LastQuestID(); ///< the `questID` of the last call of `GetSequenceElement`
    std::vector<int> GetForceQuestsID() const;

    /// A row with a mistake, or without the column for `forceQuestData`, changes nothing.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    const SequenceData* FindFallback() const;
    void Read(const TableDataRow& row);
    void ReadForceQuests(const std::string& cell);

    std::vector<SequenceData> _sequenceData;
};

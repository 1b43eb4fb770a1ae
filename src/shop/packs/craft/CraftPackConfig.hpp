#pragma once
#include "kernel/time/DetailedTime.hpp"
#include "shop/packs/PackSequence.hpp"

/// A pack of resources to craft with. Tables and saves call it the starter pack.
class CraftPackConfig final : public GemsPackConfig {
public:
    DESCRIBED(CraftPackConfig);

    std::vector<ItemData> GetItems() const override; ///< also returns items with a count of 0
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
    /// `TimerFirstShow`: from the start of a scene to the first popup. `TimerLoopShow`: from one popup to the next.
    DetailedTime TimerFirstShow, TimerLoopShow;
    bool EnableFirstTimer = true, EnableLoopTimer = true;
    int EnablePopupAtQuestID = 0;
    float DelayShowCraftPackPopupAtQuestID = 2; ///< seconds from the end of a quest in `forceQuestData` to the popup
    std::vector<ForceQuestData> forceQuestData; ///< the popup opens when one of these quests ends

    /// The pack on offer at this quest: the last enabled entry whose first quest the player has reached. If there is
    /// none, another entry. Null if the list is empty.
    const SequenceData* GetSequenceElement(int questID) const;
    static int LastQuestID(); ///< the `questID` with which `GetSequenceElement` was last called
    std::vector<int> GetForceQuestsID() const;

    /// Throws also when the row lacks the column for `forceQuestData`.
    void Import(const TableDataRow& row) override;
    TableDataRow Export() const override;

private:
    const SequenceData* FindFallback() const;
    void ReadForceQuests(const std::string& cell);

    std::vector<SequenceData> _sequenceData;
};

/*
 * Picks the craft pack for a quest, and converts the sequence to and from a table row. The choice
 * goes through the list once, and falls back to an entry that does not match if it must, so that a
 * list with entries gives a result at every quest. Each choice also stores the quest's ID in the
 * preferences, where `LastQuestID` finds it.
 */
#include "shop/packs/craft/CraftPackConfig.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveServicePrefs.hpp"

DESCRIBE(CraftPackConfig) {}

std::vector<PackConfig::ItemData> CraftPackConfig::GetItems() const
{
    std::vector<ItemData> items = RawItems();
    // Works on a copy, so the asset keeps its empty entries. Callers such as
    // `UICraftPack::InitSlots` dereference `Item` without a test and rely on this removal.
    if (std::erase_if(items, [](const ItemData& entry) { return !entry.Item; }) > 0)
        Log::Error("Элемент конфига starter pack = null", this);
    return items;
}

// ---- The sequence

DESCRIBE(CraftPackSequenceConfig::SequenceData) { FIELDS(Config); }
DESCRIBE(CraftPackSequenceConfig::ForceQuestData) { FIELDS(enable, questID, description); }
DESCRIBE(CraftPackSequenceConfig)
{
    FIELDS(Enable, TimerFirstShow, EnableFirstTimer, TimerLoopShow, EnableLoopTimer, EnablePopupAtQuestID,
           DelayShowCraftPackPopupAtQuestID, forceQuestData, _sequenceData);
}

const CraftPackSequenceConfig::SequenceData* CraftPackSequenceConfig::GetSequenceElement(int questID) const
{
    // The one case that returns null. It also protects `FindFallback`, which takes the front of
    // the list.
    if (_sequenceData.empty()) return nullptr;
    const SequenceData* found = nullptr;
    // The search goes on after a match, so the last match wins and the entries should be sorted by
    // first quest. With first quests 0, 5 and 10, quest 7 gives the second entry. The end of
    // `QuestRange` is not tested here: an entry stays on offer until a later one takes over.
    for (const SequenceData& entry : _sequenceData)
        if (!entry.Config)
            Log::Warning("Конфиг craft pack sequence = null", this);
        else if (entry.Enabled && entry.QuestRange.x <= questID)
            found = &entry;
    if (!found) found = FindFallback();

    // `found` points into `_sequenceData` in each case, also after the fallback, so the
    // subtraction gives its index.
    Log::Info("{CRAFT PACK} Quest ID: " + std::to_string(questID) +
              ", config ID: " + std::to_string(found - _sequenceData.data()) + " " + found->Write());
    SaveServicePrefs::SetInt(SaveIdQuestKey, questID);
    return found;
}

// Takes the first enabled entry, whatever its quests, or else the very first one, even though it
// is disabled. `Config` is not tested, so callers must be ready for a null there. The list must
// not be empty.
const CraftPackSequenceConfig::SequenceData* CraftPackSequenceConfig::FindFallback() const
{
    Log::Warning("Не найден элемент конфига craft pack sequence", this);
    for (const SequenceData& entry : _sequenceData)
        if (entry.Enabled) return &entry;
    Log::Warning("Не найден активный элемент конфига craft pack sequence", this);
    return &_sequenceData.front();
}

int CraftPackSequenceConfig::LastQuestID() { return SaveServicePrefs::GetInt(SaveIdQuestKey); }

std::vector<int> CraftPackSequenceConfig::GetForceQuestsID() const
{
    std::vector<int> ids;
    for (const ForceQuestData& forced : forceQuestData)
        if (forced.enable) ids.push_back(forced.questID);
    return ids;
}

// ---- Its table

void CraftPackSequenceConfig::Import(const TableDataRow& row)
{
    Enable = row.TryGetValue("Enable", true);
    EnableFirstTimer = row.TryGetValue("Enable First Timer", true);
    EnableLoopTimer = row.TryGetValue("Enable Loop Timer", true);
    constexpr int longest = CellText::Most::seconds;
    TimerFirstShow = DetailedTime::GetDetailedTime(row.TryGetValue("Timer First Show", 0, 0, longest));
    TimerLoopShow = DetailedTime::GetDetailedTime(row.TryGetValue("Timer Loop Show", 0, 0, longest));
    EnablePopupAtQuestID = row.TryGetValue("Enable Popup At Quest ID", 0);
    ReadForceQuests(row.TryGetValue("Force Popup At Quest ID", std::string()));
    _sequenceData = ReadEntries<SequenceData>(row);
    if (_sequenceData.empty()) Enable = false; // or an offer of nothing would open
}

/// Reads a text such as "True/5|False/9": whether to show the popup, and after which quest. The notes of the asset stay
/// at their places; further entries get the last one.
void CraftPackSequenceConfig::ReadForceQuests(const std::string& cell)
{
    const std::vector<std::string> entries = PackOffer::Split(cell, '|', 1);
    const ForceQuestData last = forceQuestData.empty() ? ForceQuestData() : forceQuestData.back();
    // With one old entry and the text "True/5|False/9", the second entry starts as a copy of the
    // first, note included, and the loop then overwrites its flag and quest. A shorter text drops
    // the surplus entries together with their notes.
    forceQuestData.resize(entries.size(), last);
    for (std::size_t i = 0; i < entries.size(); ++i) {
        const std::vector<std::string> parts = PackOffer::Split(entries[i], '/', 2);
        // The comparison is exact: "true" or "1" would switch the entry off.
        forceQuestData[i].enable = parts[0] == "True";
        CellText::Read(parts[1], forceQuestData[i].questID);
    }
}

// Disabled forced quests are written too, so that they survive a later import. Their notes and
// `DelayShowCraftPackPopupAtQuestID` have no column and stay in the asset alone.
TableDataRow CraftPackSequenceConfig::Export() const
{
    std::string forced;
    for (const ForceQuestData& entry : forceQuestData)
        forced += (forced.empty() ? "" : "|") + CellText::Write(entry.enable) + "/" + CellText::Write(entry.questID);

    TableDataRow row(name);
    row.AddColumn("Enable", Enable);
    row.AddColumn("Enable First Timer", EnableFirstTimer);
    row.AddColumn("Enable Loop Timer", EnableLoopTimer);
    row.AddColumn("Timer First Show", TimerFirstShow.Time());
    row.AddColumn("Timer Loop Show", TimerLoopShow.Time());
    row.AddColumn("Enable Popup At Quest ID", EnablePopupAtQuestID);
    row.AddColumn("Force Popup At Quest ID", forced);
    WriteEntries(row, _sequenceData);
    return row;
}

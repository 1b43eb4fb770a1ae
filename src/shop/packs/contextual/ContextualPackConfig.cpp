/*
 * Decides which small packs are on offer and where they stand. `GetActualPacks` gives positions in
 * `_sequenceData`, to be passed to `GetEntry`, so such an index holds only until the next `Import`
 * replaces the list. A table cell is split into the base offer and the purchase limits, and each
 * half is read on its own.
 */
#include "shop/packs/contextual/ContextualPackConfig.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/object/SceneObject.hpp"

DESCRIBE(ContextualPackConfig::ObjectPlacementData) { FIELDS(_displayName, _scene, _position, _rotation, _scale); }
DESCRIBE(ContextualPackConfig) { FIELDS(_packType, _placements); }

std::vector<ContextualPackConfig::ObjectPlacementData> ContextualPackConfig::GetActivePlacements() const
{
    std::vector<ObjectPlacementData> here = _placements;
    std::erase_if(here, [](const ObjectPlacementData& placement) {
        return Scenes::FindNumber(placement._scene.ScenePath()) != Scenes::FindNumber(Scenes::GetActive());
    });
    return here;
}

// ---- The sequence

DESCRIBE(ContextualPackSequenceConfig::SequenceData) { FIELDS(Config, MaxPurchasesCount, CooldownTime); }
DESCRIBE(ContextualPackSequenceConfig) { FIELDS(_isEnabled, _sequenceData); }

std::vector<int> ContextualPackSequenceConfig::GetActualPacks(int questId) const
{
    std::vector<int> actual;
    // A sequence that is switched off ends the loop at once and gives an empty list.
    for (int i = 0; _isEnabled && i < int(_sequenceData.size()); ++i)
        if (const SequenceData& entry = _sequenceData[i]; entry.Enabled && entry.Config && entry.IsInRange(questId))
            actual.push_back(i);
    return actual;
}

void ContextualPackSequenceConfig::SequenceData::Read(const std::string& cell)
{
    // "True|34|45;2|3600" gives the groups "True|34|45" and "2|3600", then the limits "2" and
    // "3600". Both splits come before the first assignment.
    const std::vector<std::string> groups = Split(cell, ';', 2), limit = Split(groups[1], '|', 2);
    // The qualified name is needed: plain `Read` would call this method again.
    PackOffer::Read(groups[0]);
    CellText::Read(limit[0], MaxPurchasesCount, 0, CellText::Most::count);
    CellText::Read(limit[1], CooldownTime, 0, CellText::Most::seconds);
}

std::string ContextualPackSequenceConfig::SequenceData::Write() const
{
    return PackOffer::Write() + ";" + CellText::Write(MaxPurchasesCount) + "|" + CellText::Write(CooldownTime);
}

void ContextualPackSequenceConfig::Import(const TableDataRow& row)
{
    // Kept aside until the entries are read, as a bad cell throws there and must leave
    // `_isEnabled` alone.
    const bool isEnabled = row.TryGetValue("Enable", true);
    _sequenceData = ReadEntries<SequenceData>(row);
    _isEnabled = isEnabled;
}

TableDataRow ContextualPackSequenceConfig::Export() const
{
    TableDataRow row(name);
    row.AddColumn("Enable", _isEnabled);
    WriteEntries(row, _sequenceData);
    return row;
}

// ---- Templates

DESCRIBE(ContextualPackTemplatesList) { FIELDS(_templates); }

SceneObject* ContextualPackTemplatesList::TryGetTemplate(ContextualPackType type) const
{
    const Ref<SceneObject>* const found = _templates.Find(type);
    return found ? found->Get() : nullptr;
}

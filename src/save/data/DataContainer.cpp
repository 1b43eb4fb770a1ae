/*
 * Gathers the authored data of an object into one runtime list on waking, then lays saved values
 * over it. A record is a list of texts matched to that list by position, so data must be added in
 * the same order in each session. Saving goes through the list from front to back, and loading
 * replaces its entries one by one with newly made objects.
 */
#include "save/data/DataContainer.hpp"
#include "engine/data/Record.hpp"
#include "engine/platform/Log.hpp"
#include "save/SaveableExtension.hpp"
#include <algorithm>

DESCRIBE(DataContainer) { FIELDS(_externalData, _internalData, _saveData, _externalSave, _externalKey); }
DESCRIBE(DataContainer::SaveData) { FIELDS(Jsons); }

DataContainer& DataContainer::GetDataContainer(SceneObject& object)
{
    auto* found = object.GetComponent<DataContainer>(); // the search below skips all that is switched off
    if (!found) found = object.GetComponentInChildren<DataContainer>();
    return found ? *found : object.AddComponent<DataContainer>();
}

void DataContainer::OnWake()
{
    for (const Ref<DataConfiguration>& configuration : _externalData)
        for (const std::shared_ptr<IData>& data : configuration->SerializedData()) AddValue(data);
    for (const std::shared_ptr<IData>& data : _internalData) AddValue(data);
    // The key must be set before Load, which finds the shared record by it.
    if (_externalSave) SaveableExtension::SetKey(*this, _externalKey);
    if (_saveData) Load();
}

// ---- Data

static IData* FindOfType(const std::vector<std::shared_ptr<IData>>& list, const std::type_info& type)
{
    // Compares the exact class, so data of a derived class do not match their base. A null entry
    // would make typeid throw.
    const auto found = std::find_if(list.begin(), list.end(), [&](const auto& data) { return typeid(*data) == type; });
    return found == list.end() ? nullptr : found->get();
}

IData* DataContainer::Get(const std::type_info& type) const { return FindOfType(_runtimeData, type); }

void DataContainer::AddValue(std::shared_ptr<IData> value)
{
    // The first of a class stays and the later one is dropped. Shared data are added before the
    // container's own, so they win.
    if (Get(typeid(*value)))
        Log::Error("There is already a " + value->GetType().name, this);
    else
        _runtimeData.push_back(std::move(value));
}

void DataContainer::SetValue(std::shared_ptr<IData> value)
{
    const IData* const replaced = Get(typeid(*value));
    if (!replaced) return AddValue(std::move(value));
    // The new data take the old place in the list, which keeps the positions in the record
    // unchanged.
    for (std::shared_ptr<IData>& held : _runtimeData)
        if (held.get() == replaced) held = value;
}

// ---- Record

SaveableKeySource DataContainer::Source() const
{
    return _externalSave ? SaveableKeySource::ExternalSave : SaveableKeySource::SceneSave;
}

std::string DataContainer::Save()
{
    if (!_saveData) return {};
    SaveData record;
    for (const std::shared_ptr<IData>& data : _runtimeData) {
        // The listener runs before the text is made, so what it changes still gets into the
        // record.
        if (auto* listener = dynamic_cast<IDataSaveEvent*>(data.get())) listener->OnSave();
        // The cast to void gives the address of the complete object, whatever base the pointer
        // refers to.
        record.Jsons.push_back(WriteRecord(data->GetType(), dynamic_cast<const void*>(data.get())));
    }
    return WriteRecord(record);
}

void DataContainer::Load()
{
    SaveData record;
    if (!SaveableExtension::LoadData(*this, record)) return;
    // With 3 texts and 2 data, the third text is ignored. With 2 texts and 3 data, the last data
    // keep their authored values.
    const std::size_t count = std::min(record.Jsons.size(), _runtimeData.size());
    for (std::size_t i = 0; i < count; ++i) {
        const TypeInfo& type = _runtimeData[i]->GetType();
        // Reading into a new object leaves the authored one untouched, which other containers may
        // hold through the same configuration.
        const std::shared_ptr<IData> loaded(dynamic_cast<IData*>(type.create()), EndOwned);
        const RecordFit fit = FitRecord(type, dynamic_cast<void*>(loaded.get()), record.Jsons[i]);
        if (const std::string key = SaveableExtension::GetKey(*this, "") + "/" + type.name; fit != RecordFit::Whole)
            SaveDamage::Report(key, "The saved " + type.name + " cannot be read at " + key + ": " + record.Jsons[i]);
        // A text that fits only in part is reported but still used. One that does not fit at all
        // leaves the authored data in place.
        if (fit == RecordFit::None) continue;
        // The authored data stay alive in this variable until OnLoad has taken what it needs from
        // them.
        const std::shared_ptr<IData> authored = std::exchange(_runtimeData[i], loaded);
        if (auto* listener = dynamic_cast<IDataSaveEvent*>(loaded.get())) listener->OnLoad(authored.get());
    }
}

#pragma once
#include "engine/object/Component.hpp"
#include "save/ISaveable.hpp"
#include "save/data/DataConfiguration.hpp"

/// Holds the data of a scene object, one piece of each class: a villager's thirst, a character's endurance.
class DataContainer final : public Component, public ISaveable {
public:
    DESCRIBED(DataContainer);
    static constexpr int order = -200;
    struct SaveData {
        std::vector<std::string> Jsons; ///< in the order in which the data were added; their classes are not stored
        DESCRIBED(SaveData);
    };

    /// The container on this object or on an active object below it. When there is none, adds one to this object.
    static DataContainer& GetDataContainer(SceneObject& object);

    // The data of exactly the class T, or none
    template <class T> T* TryGetValue() const { return static_cast<T*>(Get(typeid(T))); }
    /// The data of class T; made when there are none.
    template <class T> T& Ensure()
    {
        if (!TryGetValue<T>()) AddValue(MakeOwned<T>());
        return *TryGetValue<T>();
    }
    /// Points the field to the data of class T. Without such data, the field stays as it is.
    template <class T> void TryLinkData(Ref<T>& field) const
    {
        if (T* held = TryGetValue<T>()) field = held;
    }
    /// The first data of the class or interface T for which `fits` returns true.
    template <class T, class Condition> T* Find(Condition fits) const
    {
        for (const std::shared_ptr<IData>& held : _runtimeData)
            if (T* found = dynamic_cast<T*>(held.get()); found && fits(*found)) return found;
        return nullptr;
    }
    const std::vector<std::shared_ptr<IData>>& GetDataList() const { return _runtimeData; }

    /// Adds data of a class that the container does not have yet.
    void AddValue(std::shared_ptr<IData> value);
    /// Replaces the data of the same class, or adds `value` if there are none.
    void SetValue(std::shared_ptr<IData> value);

    std::string Save() override;
    SaveableKeySource Source() const override;

protected:
    void OnWake() override;

private:
    IData* Get(const std::type_info& type) const;
    void Load();

    // Authored
    std::vector<Ref<DataConfiguration>> _externalData;
    std::vector<std::shared_ptr<IData>> _internalData;
    bool _saveData = false;
    bool _externalSave = false; ///< true = all scenes share one record
    std::string _externalKey;   ///< the key of the shared record

    std::vector<std::shared_ptr<IData>> _runtimeData;
};

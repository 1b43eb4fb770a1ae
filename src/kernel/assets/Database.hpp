#pragma once
#include "engine/object/Asset.hpp"
#include <optional>

/// A list of configuration assets, one for each purpose. Code can replace single assets until the scene ends.
class Database final : public Asset {
public:
    DESCRIBED(Database);
    struct DataReference {
        Ref<Asset> _data;
        std::shared_ptr<Asset> _overridedData;
        Asset* Get() const { return _overridedData ? _overridedData.get() : _data.Get(); }
        DESCRIBED(DataReference);
    };

    int Count() const { return int(_data.size()); }
    Asset* Item(int index) const { return _data[index].Get(); }
    Asset* Item(std::string_view assetName) const; ///< the first asset of that name
    /// Replaces the asset at this index until the scene ends. `asset`: of the same class; none = brings the authored
    /// asset back.
    void SetItem(int index, std::shared_ptr<Asset> asset);

    /// The first asset of exactly this class.
    template <class T> T* Get(std::optional<std::string_view> assetName = {}) const
    {
        for (const DataReference& entry : _data)
            if (Asset* asset = entry.Get();
                asset && typeid(*asset) == typeid(T) && (!assetName || asset->name == *assetName))
                return static_cast<T*>(asset);
        return nullptr;
    }
    template <class T> std::vector<T*> GetAll() const
    {
        std::vector<T*> found;
        for (const DataReference& entry : _data)
            if (Asset* asset = entry.Get(); asset && typeid(*asset) == typeid(T))
                found.push_back(static_cast<T*>(asset));
        return found;
    }
    /// The first asset that is a T or derives from it. T may be an interface.
    template <class T> T* GetInterface(std::optional<std::string_view> assetName = {}) const
    {
        for (const DataReference& entry : _data)
            if (T* fitting = dynamic_cast<T*>(entry.Get()); fitting && (!assetName || entry.Get()->name == *assetName))
                return fitting;
        return nullptr;
    }

    /// Uses this asset in place of all others of the same class and name until the scene ends.
    void SetRuntime(const std::shared_ptr<Asset>& asset);
    void ClearRuntimeOverrides();

protected:
    void OnEnabled() override;

private:
    std::vector<DataReference> _data;
};

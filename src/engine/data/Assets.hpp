#pragma once
#include "engine/object/Asset.hpp"
#include "engine/object/Copier.hpp"
#include <map>

/// The shared configuration objects of the game. All of them are read before the first scene opens.
class Assets {
public:
    /// The first T of that name, or none. A name with a folder, such as "interface/Panel", only finds assets from that
    /// folder of "content/assets/", "content/models/" and so on.
    template <class T> static T* Find(std::string_view name)
    {
        for (Asset* asset : FindAll(name))
            if (T* fitting = dynamic_cast<T*>(asset)) return fitting;
        return nullptr;
    }
    /// The same for one that must be there: throws otherwise, and names it.
    template <class T> static T& Require(std::string_view name)
    {
        if (T* found = Find<T>(name)) return *found;
        throw MissingReference("the " + TypeInfo::ReadableName(typeid(T)) + ' ' + std::string(name));
    }
    /// All assets of that name, of any class.
    static std::vector<Asset*> FindAll(std::string_view name);
    /// All assets of a class or interface, whatever their names.
    template <class T> static std::vector<T*> FindAll()
    {
        std::vector<T*> found;
        for (const auto& [name, entry] : Get()._byName)
            if (T* fitting = dynamic_cast<T*>(entry.asset.get())) found.push_back(fitting);
        return found;
    }
    /// A copy that its holder may change while the game runs. `Find` still returns the original.
    template <class T> static std::shared_ptr<T> Copy(const T& asset)
    {
        std::shared_ptr<T> copy = Copier().CopyOwned(asset);
        copy->name = asset.name;
        return copy;
    }
    /// Reads all assets now, not at the first use of one. Throws when an authored text is wrong.
    static void Load() { Get(); }

    ~Assets();

private:
    struct Entry {
        std::string folder; ///< below "content/assets/", "content/models/" ...; "" = directly there
        std::shared_ptr<Asset> asset;
    };
    static Assets& Get();
    void ReadAll();
    Asset& Add(const std::string& folder, const TypeInfo& type, const std::string& name);

    std::multimap<std::string, Entry, std::less<>> _byName;
    bool _isRead = false;
};

/*
 * Keeps a registry of dependencies for the whole engine, found by key or, under the default key,
 * by class. `Add` fills it and `Find` reads it; both go through two maps that hold positions in
 * one ordered list. When scenes are unloaded, the registry drops what is not persistant and builds
 * the maps anew. It can also own objects, so that they live as long as their entry in `_made`.
 */
#include "kernel/services/DiNodeExternal.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include <typeindex>
#include <unordered_map>

DESCRIBE(DependencySerialized) { FIELDS(dependency, key); }
DESCRIBE(DiNodeExternal) { FIELDS(_references); }

class DiNodeExternal::Registry final : public Object {
public:
    struct Entry {
        std::string key;
        Ref<Object> dependency;
        bool persistant;
    };
    std::vector<Entry> dependencies; ///< in the order in which they were registered

    static Registry& Get() { return Engine::Get().Shared<Registry>(); }
    Registry() { Scenes::OnUnloaded().Add(this, &Registry::Prune); }
    std::string DebugName() const override { return "DiNodeExternal"; }

    Entry* FindKey(std::string_view key) { return Find(_keyID, std::string(key)); }
    /// Finds the default instance of exactly this class.
    Entry* FindDefault(const std::type_info& type) { return Find(_defaultTypeID, std::type_index(type)); }

    // The position is taken before the push, so the first entry gets 0. The dependency must be
    // alive, as its actual class serves as the key for a default entry.
    void Append(const Entry& entry)
    {
        if (entry.key == DefaultDependencyName)
            _defaultTypeID[typeid(*entry.dependency)] = dependencies.size();
        else
            _keyID[entry.key] = dependencies.size();
        dependencies.push_back(entry);
    }
    void Own(std::shared_ptr<Object> made, bool persistant) { _made.push_back({std::move(made), persistant}); }

private:
    struct Made {
        std::shared_ptr<Object> object;
        bool persistant;
    };

    template <class Positions, class Key> Entry* Find(const Positions& positions, const Key& key)
    {
        const auto found = positions.find(key);
        // An entry whose object has ended counts as absent, so its key can be registered again.
        if (found == positions.end() || !dependencies[found->second].dependency) return nullptr;
        return &dependencies[found->second];
    }
    void Prune()
    {
        std::erase_if(_made, [](const Made& made) { return !made.persistant; });
        // Positions shift when entries go: if the second of three is dropped, the third moves from
        // 2 to 1. Both maps are therefore emptied and refilled by `Append`.
        _defaultTypeID.clear();
        _keyID.clear();
        for (const Entry& entry : std::exchange(dependencies, {}))
            if (entry.persistant && entry.dependency) Append(entry);
    }

    std::unordered_map<std::type_index, std::size_t> _defaultTypeID;
    std::unordered_map<std::string, std::size_t> _keyID;
    std::vector<Made> _made; ///< what `CreateOrGet` has made
};

void DiNodeExternal::OnWake()
{
    for (const DependencySerialized& reference : _references)
        if (reference.dependency) Add(*reference.dependency, reference.key);
}

void DiNodeExternal::Add(Object& dependency, std::string_view key, bool persistant, bool replace)
{
    Registry& registry = Registry::Get();
    const std::string type = TypeInfo::ReadableName(typeid(dependency));

    // Default entries are not in the key map, so the default key finds nothing here and is looked
    // up by class further down.
    Registry::Entry* taken = registry.FindKey(key);
    if (taken && !replace) {
        Log::Warning("Ключ " + std::string(key) + " у экземпляра типа " + type +
                     " уже существует, пытаемся добавить с дефолтным ключем");
        // A taken key does not reject the object; it gets a second chance as the default instance
        // of its class.
        key = DefaultDependencyName;
    }
    if (key == DefaultDependencyName) taken = registry.FindDefault(typeid(dependency));

    // A free place gets a new entry. With `replace` the object is swapped inside the old entry,
    // which keeps its position, so the maps stay right.
    if (!taken)
        registry.Append({std::string(key), &dependency, persistant});
    else if (replace)
        taken->dependency = &dependency;
    else
        Log::Error("Дефолтный экземпляр типа " + type + " уже существует. При наличии нескольких экземлпляров одного " +
                   "типа используйте уникальные ключи.");
}

Object* DiNodeExternal::Find(const std::type_info& type, bool (*fits)(Object*), std::string_view key)
{
    Registry& registry = Registry::Get();
    const bool isNamed = key != DefaultDependencyName;
    if (const Registry::Entry* taken = isNamed ? registry.FindKey(key) : registry.FindDefault(type))
        return taken->dependency.Get();
    // A named key has no fallback; the search below serves the default key.
    if (isNamed) return nullptr;
    // No default of exactly this class exists, so the earliest registered entry that fits is
    // taken, even a named one. This is how a base class or interface can be found. `fits` must
    // cope with null, as an entry's object may have ended.
    for (const Registry::Entry& entry : registry.dependencies)
        if (fits(entry.dependency.Get())) return entry.dependency.Get();
    return nullptr;
}

bool DiNodeExternal::IsTaken(std::string_view key) { return Registry::Get().FindKey(key) != nullptr; }

void DiNodeExternal::LogMissing(const std::type_info& type)
{
    const std::string name = TypeInfo::ReadableName(type);
    // Cuts off the namespace: "a::B" becomes "B". Without a colon `rfind` gives npos, and npos + 1
    // wraps to 0, which keeps the whole name.
    Log::Failure("Not found dependency " + name.substr(name.rfind(':') + 1));
}

SceneObject& DiNodeExternal::CreateObject(std::string_view name, bool persistant)
{
    // A persistant object hangs below the engine's persistent object; others get no parent.
    return SceneObject::Create(std::string(name), persistant ? &Engine::Get().Persistent() : nullptr);
}

void DiNodeExternal::Own(std::shared_ptr<Object> made, bool persistant)
{
    Registry::Get().Own(std::move(made), persistant);
}

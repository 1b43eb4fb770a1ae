#pragma once
#include "engine/object/Component.hpp"
#include <optional>

class ExtractableResource;
class ExtractableResourceSpawn;
class ResourceFinder;

/// Root of a game scene, under which features find what stands in it. It remembers the scene in each save, so that the
/// game goes on there.
class World final : public Component {
public:
    DESCRIBED(World);
    static constexpr int order = -100;
    static World* GetActualWorld(); ///< none outside of game scenes

    // What stands in the scene, switched on or off. Each list is searched at its first use and then kept: what comes
    // later is not in it, and what has ended reads as none. See "world/WorldLists.cpp".
    template <class T> using List = std::vector<Ref<T>>;
    const List<ExtractableResource>& extractableResources();
    const List<ExtractableResourceSpawn>& extractableResourcesSpawns();
    const List<ExtractableResource>& chests();
    /// Not kept: those that can be found at present.
    static const List<ResourceFinder>& customResources();

protected:
    void OnWake() override;
    void OnDestroyed() override;

private:
    void SaveScene();
    template <class T> static const List<T>& SearchOnce(std::optional<List<T>>& list);

    bool _isSaveScene = true;

    std::optional<List<ExtractableResource>> _extractableResources, _chests;
    std::optional<List<ExtractableResourceSpawn>> _extractableResourcesSpawns;
};

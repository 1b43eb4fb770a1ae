#pragma once
#include "engine/object/Component.hpp"
#include <any>
#include <map>
#include <optional>
#include <typeindex>

class ExtractableResource;
class ResourceFinder;
class ZoneGameplayConfig;

/// Root of a game scene. Features use it to find the things in the scene. It notes the scene in each save, so that the
/// game goes on there.
class World final : public Component {
public:
    DESCRIBED(World);
    static constexpr int order = -100;
    static Ref<World> GetActualWorld(); ///< none outside of game scenes

    // Lists of things in the scene, including those that are switched off. A list is made at its first use and then
    // stays as it is: later things are missing, destroyed things are null entries.
    template <class T> using List = std::vector<Ref<T>>;
    template <class T> const List<T>& All();
    const List<ExtractableResource>& chests();
    /// The sources of items (see `ResourceFinder`) that the player's search can find at present. Unlike the other
    /// lists, this one is always up to date.
    static const List<ResourceFinder>& customResources();

    /// The scene's own colours for locked zones; none = those of the whole game.
    Ref<ZoneGameplayConfig> zoneGameplayConfig() const;

protected:
    void OnWake() override;
    void OnDestroyed() override;

private:
    void SaveScene();
    static const SceneObject& Scene();

    bool _isSaveScene = true;
    Ref<ZoneGameplayConfig> _zoneGameplayConfig;

    std::map<std::type_index, std::any> _lists;
    std::optional<List<ExtractableResource>> _chests;
};

template <class T> const World::List<T>& World::All()
{
    std::any& list = _lists[typeid(T)];
    if (!list.has_value()) {
        const std::vector<T*> found = Scene().GetComponentsInChildren<T>(SceneObject::Search::All);
        list = List<T>(found.begin(), found.end());
    }
    return std::any_cast<const List<T>&>(list);
}

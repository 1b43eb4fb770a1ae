#pragma once
#include "quests/search/ICustomSMH.hpp"

class CharacterInventory;
class EquipmentItem;
class ExtractableResource;
class ResourceFinder;

/// Which of several equally distant sources to show. `Closest`: any of them. `MinLevel`: the one for which the weakest
/// tool is enough.
enum class TypeFindSorting : int { Closest, MinLevel };
ENUM_NAMES(TypeFindSorting, Closest, MinLevel)

/// Shows the player where he gets more of an item. Found through `DiNodeExternal`.
class Player_FindResources final : public Component {
public:
    DESCRIBED(Player_FindResources);

    struct Request {
        InventoryElement* resourceType;
        TypeFindSorting typeFindSorting = TypeFindSorting::MinLevel;
        bool excludedRestrictedZones = true; ///< prefers sources in open zones
        /// When nothing in the scene gives the item, the `ICustomSMH` for this role or this item shows him the way.
        CustomSMHService::SMHType smhType = CustomSMHService::SMHType::None;
        bool checkReqLevel = true;      ///< prefers sources that the player's pickaxe can break
        bool useDummyRoomImpact = true; ///< puts a marker at the source
    };
    /// Flies the camera to the nearest source and lets the sources flash. False when there is nothing to show, or when
    /// the camera is under way already.
    bool FindAndFocusResource(Request request);
    /// Whether `FindAndFocusResource` has something to show.
    bool HasAnySource(InventoryElement* item, CustomSMHService::SMHType smhType) const;
    /// The nearest source that he can use now, or what he has to fill for it; none when nothing in the scene gives the
    /// item. `showsEmptyPiles`: also a stockpile on which there will be more, unless an `ICustomSMH` knows better.
    SceneObject* FindSource(InventoryElement* item, bool showsEmptyPiles = false) const;
    /// All standing nodes that give the item, nearest first.
    std::vector<ExtractableResource*> GetNeededResources(const InventoryElement* resourceType) const;
    int GetLevelPickaxe() const; ///< the lowest level is 1; 0 = he has no pickaxe
    /// Whether the point lies outside all zones that are still closed.
    static bool IsFreeGameplayZone(Vector3 point);

protected:
    void OnWake() override;

private:
    bool ShowNodeOrSpawn(const Request& request) const;
    bool ShowFinder(const Request& request, bool showsEmptyPiles) const;
    ResourceFinder* FindFinder(const Request& request, bool showsEmptyPiles) const;
    /// The nearest on foot; `sorting` decides between equally distant ones.
    template <class Source> void PutBestFirst(std::vector<Source*>& sources, TypeFindSorting sorting) const;
    /// Of those to which a way leads, the nearest of lowest rank. The others follow by rank and straight distance.
    template <class Source, class Rank> void PutNearestFirst(std::vector<Source*>& sources, Rank rank) const;
    float DistanceTo(const Component& source) const;
    float WayTo(const Component& source) const; ///< metres on foot; `INFINITY` = no way leads there

    Ref<CharacterInventory> _characterInventory;
    Ref<EquipmentItem> _pickaxe;
};

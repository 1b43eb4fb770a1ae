#pragma once
#include "engine/object/Component.hpp"

class CharacterInventoryCollection;
class ExtractableResource;
class InventoryElement;

/// Tells the search for missing items what the player can get here. Stands on a chest, a workshop or another place that
/// is no ordinary node.
class ResourceFinder final : public Component {
public:
    DESCRIBED(ResourceFinder);
    SceneEvent<> onFocusEvent;                  ///< raised when the search leads the player to this place
    static inline Event<> onEnabledListUpdated; ///< raised when any finder is switched on or off
    /// All finders, in the order in which they woke.
    static const std::vector<Ref<ResourceFinder>>& AllFinders();

    /// `isReady`: the player can take the item at once. Otherwise he has to craft it here, and the search prefers other
    /// places. If the item is listed already, only its `isReady` changes.
    void AddItem(InventoryElement* item, bool isReady = true);
    void RemoveItem(InventoryElement* item);
    void RemoveAll() { mineResources.clear(); }
    bool HasResource(const InventoryElement* item) const;
    bool HasToCraft(const InventoryElement* item) const;
    bool HasAnyResource(const CharacterInventoryCollection& collection) const;
    int ReqLevel() const; ///< tool level that the node on this object needs; -1 = there is no node
    void FocusEvent() { onFocusEvent(); }

protected:
    void OnWake() override;
    void OnEnabled() override { onEnabledListUpdated(); }
    void OnDisabled() override { onEnabledListUpdated(); }
    void OnDestroyed() override { Leave(); }

private:
    void Join();
    void Leave();

    bool _isBreakableObject = false; ///< hides this place from the search while the node on its object is felled
    bool _isChest = false;           ///< fills `mineResources` from the drop table of the node on its object
    std::vector<Ref<InventoryElement>> mineResources;

    Ref<ExtractableResource> _extractableResource;
    std::vector<Ref<InventoryElement>> _itemsToCraft;
};

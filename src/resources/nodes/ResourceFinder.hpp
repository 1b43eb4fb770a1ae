#pragma once
#include "engine/object/Component.hpp"

class CharacterInventoryCollection;
class ExtractableResource;
class InventoryElement;

/// Marks a source of items that is no plain node, such as a chest or a workshop, so that the player's search finds it.
class ResourceFinder final : public Component {
public:
    DESCRIBED(ResourceFinder);
    SceneEvent<> onFocusEvent;                  ///< the search has chosen it
    static inline Event<> onEnabledListUpdated; ///< any of them was switched on or off
    /// All finders, in the order in which they woke.
    static const std::vector<Ref<ResourceFinder>>& AllFinders();

    /// `isReady`: he can take it at once. Else he has to craft it, and the search prefers other places. An item that is
    /// listed already is only told anew whether it is ready.
    void AddItem(InventoryElement* item, bool isReady = true);
    void RemoveItem(InventoryElement* item);
    void RemoveAll() { mineResources.clear(); }
    bool HasResource(const InventoryElement* item) const;
    bool HasToCraft(const InventoryElement* item) const;
    bool HasAnyResource(const CharacterInventoryCollection& collection) const;
    int ReqLevel() const; ///< of its node; -1 without one
    void FocusEvent() { onFocusEvent(); }

protected:
    void OnWake() override;
    void OnEnabled() override { onEnabledListUpdated(); }
    void OnDisabled() override { onEnabledListUpdated(); }
    void OnDestroyed() override { Leave(); }

private:
    void Join();
    void Leave();

    bool _isBreakableObject = false; ///< it stands beside a node, and is not found while that is felled
    bool _isChest = false;           ///< it stands beside a node, too, and offers what the node's drop table holds
    std::vector<Ref<InventoryElement>> mineResources;

    Ref<ExtractableResource> _extractableResource;
    std::vector<Ref<InventoryElement>> _itemsToCraft;
};

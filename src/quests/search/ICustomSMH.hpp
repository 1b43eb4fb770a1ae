#pragma once
#include "engine/object/Live.hpp"
#include "engine/object/SceneObject.hpp"
#include "quests/search/CustomSMHService.hpp"

class InventoryElement;

/// A handler that answers "show me how" for an item that nothing in this scene gives, such as one from an expedition.
class ICustomSMH {
public:
    virtual ~ICustomSMH() = default;
    /// All handlers that exist, in the order in which they woke. The first one that fits the item is asked.
    static std::vector<Ref<ICustomSMH>>& AllSmh() { return AllLive<ICustomSMH>(); }

    virtual bool isEnable() const = 0;
    virtual SceneObject& go() const = 0; ///< the handler is asked only while this object is active
    // The items, and the roles of villagers, to which this handler leads the player
    virtual const std::vector<CustomSMHService::SMHType>& type() const = 0;
    virtual std::vector<Ref<InventoryElement>> items() const = 0;
    virtual Ref<SceneObject> focusTarget() const = 0; ///< the object to which the camera flies; may be none
    virtual void OnAction(CustomSMHService::SMHType type, InventoryElement* item) = 0;
};

#pragma once
#include "engine/object/Live.hpp"
#include "engine/object/SceneObject.hpp"
#include "quests/search/CustomSMHService.hpp"

class InventoryElement;

/// Answers "show me how" where nothing in the world gives the item: an expedition does, perhaps.
class ICustomSMH {
public:
    virtual ~ICustomSMH() = default;
    /// A handler joins when it wakes and leaves when it ends. The first one that fits is asked.
    static std::vector<Ref<ICustomSMH>>& AllSmh() { return AllLive<ICustomSMH>(); }

    virtual bool isEnable() const = 0;
    virtual SceneObject& go() const = 0; ///< it is asked only while this is active
    // What it answers for
    virtual const std::vector<CustomSMHService::SMHType>& type() const = 0;
    virtual std::vector<Ref<InventoryElement>> items() const = 0;
    virtual SceneObject* focusTarget() const = 0; ///< where the camera flies; may be none
    virtual void OnAction(CustomSMHService::SMHType type, InventoryElement* item) = 0;
};

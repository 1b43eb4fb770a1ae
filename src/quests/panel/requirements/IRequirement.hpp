#pragma once
#include "engine/object/Object.hpp"

/// Something that a step asks for, shown in a row below the quest panel. Made by `MakeOwned`.
class IRequirement : public Object {
public:
    /// Called when it is about to be shown: it begins to watch what it needs to.
    virtual void Enable() {}
    /// To be called when it is as good as met: the price is paid, the work has begun.
    virtual void SetPreComplete() {}

    // For the way into another scene
    virtual std::string Save() const = 0;
    virtual void Load(const std::string& raw) = 0;
};

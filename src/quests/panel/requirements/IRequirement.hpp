#pragma once
#include "engine/object/Object.hpp"

/// Something that a step asks for, shown in a row below the quest panel. Made by `MakeOwned`.
class IRequirement : public Object {
public:
    /// Called before the row is shown. The requirement begins to watch whatever can change it.
    virtual void Enable() {}
    /// To be called when the requirement is as good as met, such as when the price is paid and the work has begun.
    virtual void SetPreComplete() {}

    // For showing it in another scene
    virtual std::string Save() const = 0;
    virtual void Load(const std::string& raw) = 0;
};

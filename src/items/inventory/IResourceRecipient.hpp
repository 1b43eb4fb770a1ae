#pragma once
#include <string>

class CommonItem;

/// Receives the pieces of items that fly to an actor.
class IResourceRecipient {
public:
    virtual ~IResourceRecipient() = default;
    /// `origin` names where they come from.
    virtual void AddResource(CommonItem& element, int count, const std::string& origin) = 0;
};

#pragma once
#include <string>

class CommonItem;

/// Whoever collects the pieces that fly to him.
class IResourceRecipient {
public:
    virtual ~IResourceRecipient() = default;
    /// `origin` names where they come from.
    virtual void AddResource(CommonItem& element, int count, const std::string& origin) = 0;
};

#pragma once
#include <string>

/// A condition about an item whose translated name can stand for "[res]" in the text of its step.
class IConditionUseResources {
public:
    virtual ~IConditionUseResources() = default;
    virtual std::string GetLocalizationKeyResource() const = 0;
};

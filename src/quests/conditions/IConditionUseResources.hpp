#pragma once
#include <string>

/// A condition about an item, whose translated name can replace the placeholder "[res]" in the text of the step.
class IConditionUseResources {
public:
    virtual ~IConditionUseResources() = default;
    virtual std::string GetLocalizationKeyResource() const = 0;
};

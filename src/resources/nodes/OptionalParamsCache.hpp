#pragma once
#include "engine/object/Component.hpp"

/// A number that the spawn of a resource node can set in one of the node's components.
class IOptionalSpawnParam {
public:
    virtual ~IOptionalSpawnParam() = default;
    virtual const std::string& Name() const = 0; ///< must be unique within the template
    virtual float Value() const = 0;
    virtual void SetValue(float value) = 0;
};

/// Finds the optional parameters of a node: those of all components on the node's object and below it.
class OptionalParamsCache final : public Component {
public:
    DESCRIBED(OptionalParamsCache);

    std::vector<IOptionalSpawnParam*> ParamsList() const;
    /// None when the node has no parameter of that name.
    IOptionalSpawnParam* Find(std::string_view name) const;
};

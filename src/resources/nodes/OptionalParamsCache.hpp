#pragma once
#include "engine/object/Component.hpp"

/// A component of a node that has a number which each spawn may set.
class IOptionalSpawnParam {
public:
    virtual ~IOptionalSpawnParam() = default;
    virtual const std::string& Name() const = 0; ///< unique within its template
    virtual float Value() const = 0;
    virtual void SetValue(float value) = 0;
};

/// Beside a node: offers its spawn the parameters of all components below.
class OptionalParamsCache final : public Component {
public:
    DESCRIBED(OptionalParamsCache);

    std::vector<IOptionalSpawnParam*> ParamsList() const;
    /// None when it has no parameter of that name.
    IOptionalSpawnParam* Find(std::string_view name) const;
};

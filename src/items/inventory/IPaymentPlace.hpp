#pragma once
#include "engine/object/SceneObject.hpp"

/// A place at which the player pays. Reports of payments contain the name of its object.
class IPaymentPlace {
public:
    virtual ~IPaymentPlace() = default;

    /// The name of the nearest payment place above the object; empty when there is none.
    static std::string NameAbove(const SceneObject& object)
    {
        const auto* const place = dynamic_cast<const Component*>(object.GetComponentInParent<IPaymentPlace>());
        return place ? place->Owner().name : "";
    }
};

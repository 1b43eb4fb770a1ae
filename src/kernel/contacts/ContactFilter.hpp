#pragma once
#include "engine/object/Describe.hpp"

/// How a handler chooses the contacts that it reports: by the layer or the tag of the other object. With `none` it
/// reports all contacts.
enum class FilterType : int { none, layer, tag };
ENUM_NAMES(FilterType, none, layer, tag)

/// Whether the handler reports a contact with an object of this layer and tag. Handler: a class with the members
/// `filterType`, `layers` and `tagName`.
template <class Handler> bool PassesFilter(const Handler& handler, int layer, const std::string& tag)
{
    if (handler.filterType == FilterType::layer) return handler.layers.Contains(layer);
    return handler.filterType != FilterType::tag || tag == handler.tagName;
}

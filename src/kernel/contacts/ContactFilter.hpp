#pragma once
#include "engine/object/Describe.hpp"

/// By what a handler chooses the contacts that it reports: the other object's layer, its tag, or `none` of these. With
/// `none` it reports all contacts.
enum class FilterType : int { none, layer, tag };
ENUM_NAMES(FilterType, none, layer, tag)

/// Whether the handler reports a contact with an object of this layer and tag. Handler: a class with the members
/// `filterType`, `layers` and `tagName`.
template <class Handler> bool PassesFilter(const Handler& handler, int layer, const std::string& tag)
{
    if (handler.filterType == FilterType::layer) return handler.layers.Contains(layer);
    return handler.filterType != FilterType::tag || tag == handler.tagName;
}

#pragma once
#include "engine/object/Describe.hpp"

/// How a handler of contacts filters those that it reports.
enum class FilterType : int { none, layer, tag };
ENUM_NAMES(FilterType, none, layer, tag)

/// Whether a contact passes. Handler: a class with the members `filterType`, `layers` and `tagName`.
template <class Handler> bool PassesFilter(const Handler& handler, int layer, const std::string& tag)
{
    if (handler.filterType == FilterType::layer) return handler.layers.Contains(layer);
    return handler.filterType != FilterType::tag || tag == handler.tagName;
}

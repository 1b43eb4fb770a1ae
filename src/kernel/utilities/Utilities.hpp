#pragma once
#include "engine/data/Json.hpp"

/// What several subsystems share and no class of theirs owns.
class Utilities {
public:
    /// What is different in `model`; null when nothing is. A changed value is { "+": current, "-": model }, and one of
    /// the two is missing where only one has a value. Lists differ by their elements, not by their order.
    static Json JsonFindDiff(const Json& current, const Json& model);
};

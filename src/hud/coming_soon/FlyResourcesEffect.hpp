#pragma once
#include "engine/math/Vector2.hpp"
#include <functional>
#include <optional>
#include <vector>

class CommonItem;
class Element;

class FlyResourcesEffect {
public:
    /// Lets `count` icons of the items fly to the counter of the coins, `delay` seconds apart. Calls `onComplete` when
    /// the first icon arrives, unless `fromRect` has ended by then.
    static void FlyResources(const Element& fromRect, const std::vector<const CommonItem*>& items, int count,
                             float delay, std::optional<Vector2> manualOffset, std::function<void()> onComplete);
};

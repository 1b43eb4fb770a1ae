/*
 * Evaluates colour and opacity from two separate key lists and joins them into one colour.
 */
#include "engine/time/Gradient.hpp"
#include <algorithm>

DESCRIBE(Gradient::ColorKey) { FIELDS(time, color); }
DESCRIBE(Gradient::AlphaKey) { FIELDS(time, alpha); }
DESCRIBE(Gradient) { FIELDS(colors, alphas); }

// The member pointer lets both kinds of key share this search. `keys` must not be empty, which
// `Evaluate` checks first. Between opacity 1 at 0.5 and 0 at 1, time 0.75 gives 0.5.
template <class Key, class Value>
static Value BetweenGradientKeys(const std::vector<Key>& keys, Value Key::* value, float time)
{
    const auto next = std::find_if(keys.begin(), keys.end(), [time](const Key& key) { return key.time > time; });
    if (next == keys.begin()) return keys.front().*value;
    if (next == keys.end()) return keys.back().*value;
    const Key &from = *(next - 1), &to = *next;
    return Lerp(from.*value, to.*value, (time - from.time) / (to.time - from.time));
}

Color Gradient::Evaluate(float time) const
{
    const Color color = colors.empty() ? Color{} : BetweenGradientKeys(colors, &ColorKey::color, time);
    return color.WithAlpha(alphas.empty() ? 1 : BetweenGradientKeys(alphas, &AlphaKey::alpha, time));
}

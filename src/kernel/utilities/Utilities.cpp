/*
 * Compares two JSON documents by recursion and mixes two gradients by sampling them. JsonFindDiff
 * chooses the way by kind: two objects go key by key through FindObjectDifference, which calls
 * JsonFindDiff again for the keys they share, and two lists go through FindMissingItems once in
 * each direction. Other pairs, also those of different kinds, end as a pair of both values. The
 * functions keep no state and leave their inputs as they are.
 */
#include "kernel/utilities/Utilities.hpp"
#include "engine/time/Gradient.hpp"
#include <algorithm>
#include <set>

static Json MakeJsonDifference(const Json* current, const Json* model)
{
    Json difference = Json::Object();
    if (current) difference.Set("+", *current);
    if (model) difference.Set("-", *model);
    return difference;
}

static Json FindObjectDifference(const Json& current, const Json& model)
{
    Json difference = Json::Object();
    for (const auto& [key, value] : current.Members())
        if (!model.Find(key)) difference.Set(key, MakeJsonDifference(&value, nullptr));
    for (const auto& [key, value] : model.Members())
        if (!current.Find(key)) difference.Set(key, MakeJsonDifference(nullptr, &value));
    for (const auto& [key, value] : current.Members()) {
        const Json* const other = model.Find(key);
        if (!other) continue;
        // Null means equal. An empty object comes from lists that differ only in order or repeats:
        // [1, 1] against [1] misses nothing on either side. Both are left out, so that a key in
        // the result stands for a real difference.
        Json inner = Utilities::JsonFindDiff(value, *other);
        if (!inner.Is(Json::Kind::Null) && !inner.Members().empty()) difference.Set(key, std::move(inner));
    }
    return difference;
}

static Json FindMissingItems(const Json& list, const Json& other)
{
    Json missing = Json::List();
    const auto isIn = [](const Json& all, const Json& item) {
        return std::find(all.Items().begin(), all.Items().end(), item) != all.Items().end();
    };
    // The second test keeps repeats out of the result: [3, 3, 4] against [4] gives [3].
    for (const Json& item : list.Items())
        if (!isIn(other, item) && !isIn(missing, item)) missing.Items().push_back(item);
    return missing;
}

Json Utilities::JsonFindDiff(const Json& current, const Json& model)
{
    if (current == model) return {};
    if (current.GetKind() == model.GetKind()) {
        if (current.Is(Json::Kind::Object)) return FindObjectDifference(current, model);
        if (current.Is(Json::Kind::List)) {
            const Json added = FindMissingItems(current, model), removed = FindMissingItems(model, current);
            return MakeJsonDifference(added.Items().empty() ? nullptr : &added,
                                      removed.Items().empty() ? nullptr : &removed);
        }
    }
    return MakeJsonDifference(&current, &model);
}

Gradient Utilities::LerpGradient(const Gradient& a, const Gradient& b, float t, bool noAlpha, bool noColor)
{
    // The set sorts the times and drops equal ones: keys at 0 and 0.5 in one gradient and at 0 and
    // 1 in the other give 0, 0.5 and 1.
    std::set<float> times;
    for (const Gradient* gradient : {&a, &b}) {
        if (!noColor)
            for (const auto& key : gradient->colors) times.insert(key.time);
        if (!noAlpha)
            for (const auto& key : gradient->alphas) times.insert(key.time);
    }
    Gradient mixed;
    for (const float time : times) {
        // Both gradients are sampled at each time, so a key that only one has meets the value of
        // the other there. A t outside 0 to 1 counts as the nearer end.
        const Color color = Lerp(a.Evaluate(time), b.Evaluate(time), Clamp01(t));
        mixed.colors.push_back({time, color});
        mixed.alphas.push_back({time, color.a});
    }
    return mixed;
}

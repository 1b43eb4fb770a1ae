#pragma once
#include "kernel/space/Flat.hpp"
#include "sdk/MoravixSdk.hpp"
#include "support/Newcomer.hpp"

// What the files of the newcomer share.

/// What the game says for this key, in the language that is set.
inline std::string Translated(const std::string& key) { return MoravixSdk::Get().GetLocalizedString(key); }

inline float FlatDistance(Vector3 a, Vector3 b) { return Flat(a - b).Length(); }

[[noreturn]] inline void GiveUp(const std::string& why)
{
    const Vector3 place = Newcomer::Position();
    throw std::runtime_error("At " + std::to_string(place.x) + ", " + std::to_string(place.z) + ": " + why);
}

/// Of the components that fit and are within this distance; none when there is none.
template <class T, class Fits> const T* FindNearest(Vector3 place, float distance, Fits fits)
{
    const T* nearest = nullptr;
    for (const T* candidate : Scenes::FindComponents<T>()) {
        const float way = FlatDistance(candidate->Owner().GetPosition(), place);
        if (way > distance || !std::invoke(fits, *candidate)) continue;
        nearest = candidate;
        distance = way;
    }
    return nearest;
}

#pragma once
#include "engine/Engine.hpp"
#include "engine/data/Assets.hpp"

/// One copy of each configuration asset for the whole run, which code may change without touching the authored one.
template <class T> class SoRuntime {
public:
    static T& GetOrCreate(const T& origin)
    {
        std::shared_ptr<T>& copy = Engine::Get().Shared<Copies>().byOrigin[origin.GetId()];
        if (!copy) copy = Assets::Copy(origin);
        return *copy;
    }

private:
    struct Copies {
        std::map<std::uint64_t, std::shared_ptr<T>> byOrigin;
    };
};

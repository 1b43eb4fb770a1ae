#pragma once
#include "engine/Engine.hpp"
#include "engine/data/Assets.hpp"

/// Keeps one copy of each configuration asset for the whole run of the game. Code may change the copy; the authored
/// asset stays as it is.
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

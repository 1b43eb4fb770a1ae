/*
 * Picks a target from a search and can keep it reserved against other selectors. The reservations
 * are a list in the engine's shared data, one for each `T`, so selectors of the same type see each
 * other's claims. `Select` gives up the old claim, searches, and claims the first free candidate.
 */
#pragma once
#include "engine/Engine.hpp"
#include "kernel/search/ISelectTargetGo.hpp"
#include <algorithm>

/// Selects the best target that a search finds. With `useSharedTargets`, no two selectors have the same target.
template <class T> class SearchAndSelectTarget final : public ISelectTargetGo {
public:
    using Search = std::function<std::vector<T*>()>; ///< returns the best candidate first
    explicit SearchAndSelectTarget(Search search, bool useSharedTargets = false)
        : _searchFunction(std::move(search)), _useSharedTargets(useSharedTargets)
    {}

    Ref<T> TargetResource;

    void Select() override
    {
        // The own claim must go before the search, or the selector would skip the target it
        // already has.
        if (_useSharedTargets) std::erase(SharedTargets(), TargetResource);
        TargetResource = nullptr;
        for (T* candidate : _searchFunction()) {
            // If the search returns A and B, and another selector has claimed A, then B is taken.
            // If all are claimed, the target stays empty.
            if (_useSharedTargets && IsClaimed(candidate)) continue;
            TargetResource = candidate;
            if (_useSharedTargets) SharedTargets().push_back(TargetResource);
            return;
        }
    }
    bool HasAvailableTarget() const override
    {
        const std::vector<T*> candidates = _searchFunction();
        // An empty search gives false, as `all_of` is true for an empty list.
        return !std::all_of(candidates.begin(), candidates.end(), &IsClaimed);
    }
    using ISelectTargetGo::GetTarget;
    Ref<Component> GetTarget() const override { return TargetResource; }

private:
    struct Claims {
        std::vector<Ref<T>> targets;
    };
    static std::vector<Ref<T>>& SharedTargets() { return Engine::Get().Shared<Claims>().targets; }
    static bool IsClaimed(const T* candidate)
    {
        const auto& claimed = SharedTargets();
        return std::find(claimed.begin(), claimed.end(), candidate) != claimed.end();
    }

    Search _searchFunction;
    bool _useSharedTargets;
};

/*
 * Hands out the dorm list by const reference and derives the count from that same call, so the two
 * agree; OnChanged passes a dorm's own change on to the listeners.
 */
#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include "kernel/services/IService.hpp"

class Dorm;

/// The dorms that are built.
class DormCollection final : public IService {
public:
    DESCRIBED(DormCollection);
    Event<> OnAnyDormChanged;
    Event<int> OnCountChanged;

    void Add(Dorm& dorm);
    void Remove(Dorm& dorm);
    void OnChanged() const { OnAnyDormChanged(); }

    const std::vector<Ref<Dorm>>& Collection() const;
    int TotalCount() const { return int(Collection().size()); }

private:
    mutable std::vector<Ref<Dorm>> _collection;
};

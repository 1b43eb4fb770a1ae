/*
 * Holds each dorm at most once and reports the new total only when one was really added or
 * removed.
 */
#include "villagers/village/DormCollection.hpp"
#include "villagers/village/Dorm.hpp"
#include <algorithm>

DESCRIBE(DormCollection) {}

void DormCollection::Add(Dorm& dorm)
{
    if (std::count(_collection.begin(), _collection.end(), &dorm) > 0) return;
    _collection.emplace_back(&dorm);
    OnCountChanged(TotalCount());
}

void DormCollection::Remove(Dorm& dorm)
{
    if (std::erase(_collection, &dorm) > 0) OnCountChanged(TotalCount());
}

const std::vector<Ref<Dorm>>& DormCollection::Collection() const
{
    // Dorms that no longer exist are dropped at reading, without a call to `OnCountChanged`.
    std::erase(_collection, nullptr);
    return _collection;
}

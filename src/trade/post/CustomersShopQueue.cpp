/*
 * Keeps waiting buyers in order of arrival and turns a buyer's place in that order into a scene
 * point, so everybody behind gets a nearer point when the first leaves.
 */
#include "trade/post/CustomersShopQueue.hpp"
#include "trade/post/Buyer.hpp"
#include <algorithm>

DESCRIBE(CustomersShopQueue) { FIELDS(_shopQueuePoints); }

void CustomersShopQueue::EnterQueue(const Buyer& buyer) { _queue.push_back(&buyer); }

void CustomersShopQueue::ExitQueue()
{
    if (!_queue.empty()) _queue.erase(_queue.begin());
}

bool CustomersShopQueue::IsNpcFirstInQueue(const Buyer& buyer) const
{
    return !_queue.empty() && _queue.front() == &buyer;
}

SceneObject& CustomersShopQueue::GetPointInQueue(const Buyer& buyer) const
{
    const auto found = std::ranges::find(_queue, &buyer, &Ref<const Buyer>::Get);
    const std::size_t place = found == _queue.end() ? 0 : found - _queue.begin();
    // With three points, place 1 gives point 1 and place 5 gives point 2.
    return GetPointInArray(std::min(place, _shopQueuePoints.size() - 1));
}

SceneObject& CustomersShopQueue::GetPointInArray(std::size_t index) const { return *_shopQueuePoints.at(index); }

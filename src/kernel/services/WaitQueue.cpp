/*
 * Drains the queue from the front, so a ready handler further back waits for those before it.
 */
#include "kernel/services/WaitQueue.hpp"

bool WaitQueue::IsReady()
{
    if (_queue.empty()) return true;
    if (!_queue.front()->IsReady) return false;
    _queue.pop_front();
    return _queue.empty();
}

Routine WaitQueue::WaitForReady()
{
    while (!_queue.empty()) {
        if (_queue.front()->IsReady) _queue.pop_front();
        co_await Seconds{0.1f};
    }
}

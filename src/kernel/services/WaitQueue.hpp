#pragma once
#include "engine/object/Routine.hpp"
#include <deque>

/// A gate that any number of parties can hold closed. The loading screen waits at the one that the locator knows as
/// "loading_wait_queue".
class WaitQueue final : public Object {
public:
    struct WaitHandler {
        bool IsReady = false; ///< set by whoever holds the gate closed, once it may open
    };

    void AddWaitHandler(std::shared_ptr<WaitHandler> handler) { _queue.push_back(std::move(handler)); }
    int Count() const { return int(_queue.size()); }
    /// To be asked once a frame: each time lets at most the first handler go, if it is ready.
    bool IsReady();
    /// Waits until the queue is empty; looks every 0.1 s.
    Routine WaitForReady();

private:
    std::deque<std::shared_ptr<WaitHandler>> _queue;
};

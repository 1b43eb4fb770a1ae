#pragma once
#include "engine/object/Routine.hpp"
#include <deque>

/// Lets somebody wait until others are ready. Each of the others adds a `WaitHandler` and later sets its `IsReady`. The
/// loading screen waits in this way: `DiNodeExternal` has its queue under the key "loading_wait_queue".
class WaitQueue final : public Object {
public:
    struct WaitHandler {
        bool IsReady = false; ///< set by whoever has added the handler
    };

    void AddWaitHandler(std::shared_ptr<WaitHandler> handler) { _queue.push_back(std::move(handler)); }
    int Count() const { return int(_queue.size()); }
    /// Whether the queue is empty. Ask in every frame: each call removes at most one handler that is ready.
    bool IsReady();
    /// Waits until the queue is empty; looks every 0.1 s.
    Routine WaitForReady();

private:
    std::deque<std::shared_ptr<WaitHandler>> _queue;
};

#pragma once
#include "engine/object/Routine.hpp"
#include <deque>

/// Waits until all its handlers are ready. The loading screen has such a queue: what must be ready before the screen
/// goes adds a `WaitHandler`, and sets its `IsReady` later. `DiNodeExternal` has that queue under the key
/// "loading_wait_queue".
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

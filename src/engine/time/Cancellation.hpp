#pragma once
#include <atomic>
#include <memory>
#include <stdexcept>

/// Thrown in code that waits for work that was called off.
struct Cancelled : std::runtime_error {
    Cancelled() : runtime_error("Cancelled") {}
};

/// Calls off the work that was started with it. All copies share one state.
class Cancellation {
public:
    void Cancel() { *_isCancelled = true; }
    bool IsCancelled() const { return *_isCancelled; }

private:
    std::shared_ptr<std::atomic<bool>> _isCancelled = std::make_shared<std::atomic<bool>>(false);
};

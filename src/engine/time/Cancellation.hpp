#pragma once
#include <atomic>
#include <memory>
#include <stdexcept>

/// Thrown to whoever waits for work that was called off.
struct Cancelled : std::runtime_error {
    Cancelled() : runtime_error("Cancelled") {}
};

/// Calls off all work that was started with this object or with a copy of it.
class Cancellation {
public:
    void Cancel() { *_isCancelled = true; }
    bool IsCancelled() const { return *_isCancelled; }

private:
    std::shared_ptr<std::atomic<bool>> _isCancelled = std::make_shared<std::atomic<bool>>(false);
};

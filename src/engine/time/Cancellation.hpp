#pragma once
#include <atomic>
#include <memory>
#include <stdexcept>

/// The error with which work ends that was called off.
struct Cancelled : std::runtime_error {
    Cancelled() : runtime_error("Cancelled") {}
};

/// Calls off work that was handed over. All copies are one.
class Cancellation {
public:
    void Cancel() { *_isCancelled = true; }
    bool IsCancelled() const { return *_isCancelled; }

private:
    std::shared_ptr<std::atomic<bool>> _isCancelled = std::make_shared<std::atomic<bool>>(false);
};

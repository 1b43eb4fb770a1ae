#pragma once
#include "engine/platform/Log.hpp"
#include <memory>
#include <utility>

/// What the running game has logged since it was last asked, each message with a "|" behind it.
class TestLog {
public:
    TestLog()
    {
        Log::AddSink([texts = _texts](const Log::Message& message) { *texts += message.text + "|"; });
    }
    std::string Take() { return std::exchange(*_texts, {}); }

private:
    /// Shared with the sink, which hears the game end after a test has put this away.
    const std::shared_ptr<std::string> _texts = std::make_shared<std::string>();
};

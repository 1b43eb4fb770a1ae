#pragma once
#include "engine/platform/Log.hpp"
#include <utility>

/// What the running game has logged since it was last asked, each message with a "|" behind it.
class TestLog {
public:
    TestLog()
    {
        Log::AddSink([this](const Log::Message& message) { _texts += message.text + "|"; });
    }
    std::string Take() { return std::exchange(_texts, {}); }

private:
    std::string _texts;
};

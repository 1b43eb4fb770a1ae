#include "engine/platform/Log.hpp"
#include "engine/Engine.hpp"
#include <cstdio>

namespace {
struct LogSinks {
    std::vector<Log::Sink> all;
};
}

void Log::AddSink(Sink sink) { Engine::Get().Shared<LogSinks>().all.push_back(std::move(sink)); }

void Log::Write(Level level, std::string text, const Object* context)
{
    const Message message{level, std::move(text), context ? context->DebugName() : ""};
    const char* const prefix = level == Level::Error ? "error: " : level == Level::Warning ? "warning: " : "";
    const char* const separator = message.context.empty() ? "" : "  @ ";
    std::fprintf(stderr, "%s%s%s%s\n", prefix, message.text.c_str(), separator, message.context.c_str());
    if (!Engine::IsRunning()) return;
    const std::vector<Sink> sinks = Engine::Get().Shared<LogSinks>().all; // a sink may add another one
    for (const Sink& sink : sinks) sink(message);
}

#include "engine/platform/Log.hpp"
#include "engine/Engine.hpp"
#include <algorithm>
#include <cstdio>

namespace {
struct LogSinks {
    std::vector<Log::Sink> all;
};
}

/// What is logged may quote a damaged file of any size.
static std::string CutForLog(std::string text)
{
    constexpr std::size_t longest = 1000; // bytes
    if (text.size() <= longest) return text;
    std::size_t end = longest;
    while (end > 0 && (text[end] & 0xC0) == 0x80) --end; // not within a letter
    return text.substr(0, end) + "...";
}

void Log::AddSink(Sink sink) { Engine::Get().Shared<LogSinks>().all.push_back(std::move(sink)); }

void Log::Write(Level level, std::string text, const Object* context)
{
    const Message message{level, CutForLog(std::move(text)), context ? context->DebugName() : ""};
    const char* const prefix = level == Level::Error ? "error: " : level == Level::Warning ? "warning: " : "";
    const char* const separator = message.context.empty() ? "" : "  @ ";
    std::string line = prefix + message.text + separator + message.context;
    std::ranges::replace_if(
        line, [](unsigned char letter) { return letter < ' '; }, ' ');
    std::fprintf(stderr, "%s\n", line.c_str());
    if (!Engine::IsRunning()) return;
    const std::vector<Sink> sinks = Engine::Get().Shared<LogSinks>().all; // a sink may add another one
    for (const Sink& sink : sinks) sink(message);
}

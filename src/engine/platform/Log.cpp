/*
 * Prints each message as one line and hands it to the registered sinks. All levels meet in Write,
 * which shortens the text, prints it and then calls the sinks; Failure first decides whether a
 * repeated error gets that far. Sinks and repeat counts live in the running engine, so without one
 * messages are only printed and repeats are not held back.
 */
#include "engine/platform/Log.hpp"
#include "engine/Engine.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>
#include <cstdio>
#include <map>

namespace {
struct LogSinks {
    std::vector<Log::Sink> all;
    bool hidesInfo = false;
};

struct RecentFailures {
    struct Repeated {
        int times = 0;
        double last = 0; ///< real seconds
    };
    std::map<std::string, Repeated> all; ///< by text and object
};
}

/// What is logged may quote a damaged file of any size.
static std::string CutForLog(std::string text)
{
    constexpr std::size_t longest = 1000; // bytes
    if (text.size() <= longest) return text;
    // UTF-8 continuation bytes have the form 10xxxxxx. If a letter takes bytes 999 and 1000, the
    // cut moves back from 1000 to 999 and drops the letter whole.
    std::size_t end = longest;
    while (end > 0 && (text[end] & 0xC0) == 0x80) --end; // not within a letter
    return text.substr(0, end) + "...";
}

static void Print(const Log::Message& message)
{
    const char* const prefix = message.level == Log::Level::Error     ? "error: "
                               : message.level == Log::Level::Warning ? "warning: "
                                                                      : "";
    const char* const separator = message.context.empty() ? "" : "  @ ";
    std::string line = prefix + message.text + separator + message.context;
    // Line breaks become spaces, too, so a message stays on one line. The letter is unsigned, or
    // the bytes of UTF-8 letters could count as negative and be replaced.
    std::ranges::replace_if(line, [](unsigned char letter) { return letter < ' '; }, ' ');
    std::fprintf(stderr, "%s\n", line.c_str());
}

void Log::AddSink(Sink sink) { Engine::Get().Shared<LogSinks>().all.push_back(std::move(sink)); }
void Log::HideInfo() { Engine::Get().Shared<LogSinks>().hidesInfo = true; }

void Log::Failure(const std::string& text, const Object* context)
{
    constexpr int mostInARow = 3;
    if (!Engine::IsRunning()) return Error(text, context);
    auto& recent = Engine::Get().Shared<RecentFailures>().all;
    std::erase_if(recent, [](const auto& failure) {
        constexpr double pause = 10; // seconds
        return Time::Real() > failure.second.last + pause;
    });
    RecentFailures::Repeated& failure = recent[(context ? context->DebugName() : "") + text];
    // Renewed even when nothing is logged: an error in every frame stays silent after the third
    // time, until it has been away for over 10 seconds and its entry is erased above.
    failure.last = Time::Real();
    if (++failure.times <= mostInARow) Error(text, context);
}

void Log::Write(Level level, std::string text, const Object* context)
{
    const Message message{level, CutForLog(std::move(text)), context ? context->DebugName() : ""};
    LogSinks* const sinks = Engine::IsRunning() ? &Engine::Get().Shared<LogSinks>() : nullptr;
    if (level != Level::Info || !sinks || !sinks->hidesInfo) Print(message);
    if (!sinks) return;
    const std::vector<Sink> all = sinks->all; // a sink may add another one
    for (const Sink& sink : all) sink(message);
}

/*
 * Gathers coloured log messages in a buffer of limited length and copies them to the screen. In
 * debug mode a startup hook creates the shared `RecentLog` before the splash, so early messages
 * are caught too. Otherwise the first frame of a `LogConsole` creates it.
 */
#include "engine/Engine.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/data/StartupHook.hpp"
#include "engine/platform/Log.hpp"
#include "hud/debug/overlays/AppendLogLine.hpp"
#include "kernel/assets/Settings.hpp"

namespace {
/// Listens from its first use on.
struct RecentLog {
    /// Shared with the log, which may outlive this object.
    std::shared_ptr<std::string> text = std::make_shared<std::string>();

    RecentLog()
    {
        Log::AddSink([text = text](const Log::Message& message) {
            const char* const color = message.level == Log::Level::Error     ? "#F4795C"
                                      : message.level == Log::Level::Warning ? "#FFD25E"
                                                                             : "#FFF9EC";
            // Each message closes its own colour tag, so that its colour does not run on into the
            // next.
            AppendLogLine(*text, std::string("<color=") + color + ">" + message.text + "</color>");
        });
    }
};

const StartupHook recentLogHook(StartupHook::BeforeSplash, [] {
    if (Settings::IsDebug()) Engine::Get().Shared<RecentLog>();
});
}

/// Shows the last lines of the log over the game.
class LogConsole final : public Component {
public:
    DESCRIBED(LogConsole);

protected:
    void OnFrame() override
    {
        const std::string& text = *Engine::Get().Shared<RecentLog>().text;
        // Comparing first avoids setting the text again on frames without new messages.
        if (text != _lines->GetText()) _lines->SetText(text);
    }

private:
    Ref<Text> _lines;
};

DESCRIBE(LogConsole) { FIELDS(_lines); }

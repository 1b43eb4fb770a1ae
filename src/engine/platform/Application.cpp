#include "engine/platform/Application.hpp"
#include "engine/Engine.hpp"
#include "engine/audio/Audio.hpp"
#include "engine/canvas/drawing/CanvasRenderer.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Browser.hpp"
#include "engine/platform/Device.hpp"
#include "engine/platform/FolderLock.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Log.hpp"
#include "engine/platform/StartFailure.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/render/models/ModelWarmUp.hpp"
#include <SDL.h>
#include <chrono>
#include <csignal>
#include <memory>

namespace {

using SteadyClock = std::chrono::steady_clock;
constexpr Vector2 firstWindowSize{1280, 720};

std::filesystem::path UsersDataFolder(const std::string& title)
{
    const std::unique_ptr<char, decltype(&SDL_free)> folder(SDL_GetPrefPath("", title.c_str()), &SDL_free);
    if (!folder) throw std::runtime_error(std::string("No folder for the game's data: ") + SDL_GetError());
    return folder.get();
}

/// All that the graphics card holds of the game.
struct Drawing {
    Renderer world;
    CanvasRenderer interface{world};
};

/// The same moment once more.
void DrawAgain(Engine& engine)
{
    engine.onLayout.RaiseGuarded();
    engine.onDraw.RaiseGuarded();
}

/// Ends as at any other request: with a save. A game that was started to outlive its terminal still does.
void EndWithTheTerminal()
{
    if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
}

double SystemUtc()
{
    return std::chrono::duration<double>(std::chrono::system_clock::now().time_since_epoch()).count();
}

}

std::filesystem::path FindContent()
{
    const std::unique_ptr<char, decltype(&SDL_free)> program(SDL_GetBasePath(), &SDL_free);
    for (std::filesystem::path folder = program.get(); folder != folder.root_path(); folder = folder.parent_path())
        if (std::filesystem::exists(folder / "content" / "game.json")) return folder / "content";
    throw std::runtime_error("The game's folder \"content\" is missing");
}

bool NoticeSleep(Engine& engine, double utc)
{
    constexpr double longestFrame = 60; // seconds
    if (utc < engine.clock.utc + longestFrame) return false;
    const bool hadFocus = engine.HasFocus();
    engine.SetFocus(false);
    engine.clock.utc = utc;
    engine.SetFocus(hadFocus);
    return true;
}

void RunApplication(const ApplicationOptions& options)
{
    const std::filesystem::path data = options.data.empty() ? UsersDataFolder(options.title) : options.data;
    const FolderLock lock(data);

    Engine engine;
    if (!options.showsLog) Log::HideInfo();
    Folders::Set(FindContent(), data);
    const bool isLookedAt = !options.isHeadless || !options.screenshot.empty();
    const Window::Kind headless = options.drawsAsPhone ? Window::Kind::HeadlessAsPhone : Window::Kind::Headless;
    Window window(options.isHeadless ? headless : Window::Kind::OnScreen, options.title,
                  options.size.value_or(firstWindowSize), isLookedAt ? 4 : 1);
    EndWithTheTerminal();
    std::signal(SIGPIPE, SIG_IGN); // or a closed connection, or a reader of the log who is gone, ends it without a save
    if (!options.isHeadless) {
        window.SetIcon(Folders::Content() / "icon.png");
        options.size ? window.Show() : window.ShowAsBefore();
        Audio::Get().OpenDevice();
        Browser::onOpen.Add(&engine, [](const std::string& address) { SDL_OpenURL(address.c_str()); });
    }
    if (const int memory = SDL_GetSystemRAM(); memory > 0) Device::Get().systemMemory = memory;
    std::optional<Drawing> drawing(std::in_place);
    ModelWarmUp warmUp;
    if (!options.isHeadless) engine.clock.utc = SystemUtc();
    Scenes::Start();

    constexpr double usualFrame = 1.0 / 60;
    SteadyClock::time_point last = SteadyClock::now();
    for (int frame = 0; !engine.IsQuitting() && (options.frames == 0 || frame < options.frames); ++frame) {
        const SteadyClock::time_point now = SteadyClock::now();
        double seconds = options.isHeadless ? usualFrame : std::chrono::duration<double>(now - last).count();
        last = now;
        if (!options.isHeadless) {
            const double utc = SystemUtc();
            // While a computer sleeps, only this clock goes on, and some drivers forget all that they have drawn.
            constexpr double shortestSleep = 2; // seconds
            if (utc > engine.clock.utc + seconds + shortestSleep) drawing.emplace();
            if (NoticeSleep(engine, utc)) seconds = usualFrame; // a stopped game would count them all
            engine.clock.utc = utc - seconds;                   // the frame adds them
        }
        window.ReportEvents();
        engine.RunFrame(seconds);
        const bool isRedrawn = window.NeedsPicture() && !engine.HasFocus();
        if (isRedrawn) DrawAgain(engine);
        if (isRedrawn || engine.HasFocus()) window.Present();
        if (!options.isHeadless) window.KeepPace(now);
    }
    StartFailure::ThrowIfRaised();
    if (options.screenshot.empty()) return;
    DrawAgain(engine); // once shown, a picture cannot be read any more
    Renderer::SaveScreenshot(options.screenshot);
}

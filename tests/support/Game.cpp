/*
 * Runs the whole game for a test, in a data folder of its own. `Start` launches an engine and
 * plays frames until the loading scene is past; restarts replace the engine but keep the folder
 * and the calendar. Everything that takes time goes through `RunFrame`, which waits for background
 * jobs first and notes the clock for the next launch. The rest are shortcuts: a thumb on the
 * stick, objects from JSON, passed quest steps, screenshots and counts over the log.
 */
#include "support/Game.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/drawing/CanvasRenderer.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/math/Random.hpp"
#include "engine/platform/Application.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Folders.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/platform/StartFailure.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/time/Jobs.hpp"
#include "quests/steps/ValidatorsSequence.hpp"
#include "save/SaveServicePrefs.hpp"
#include "support/NewFolder.hpp"
#include "support/RequireStep.hpp"
#include "ui/UIManager.hpp"
#include "ui/screens/UIRateUs.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include <algorithm>

namespace fs = std::filesystem;

Game::Game(std::string_view save, std::function<void(Engine&)> onLaunch)
    : data(NewFolder()), saveFile(data / "Saves/save_default.json"), _onLaunch(std::move(onLaunch))
{
    Start(save);
}

Game::~Game()
{
    // The engine goes first, as it may still use the folder.
    engine.reset();
    fs::remove_all(data);
}

void Game::Start(std::string_view save)
{
    Launch(save);
    const std::string loadingScene = Scenes::GetActive();
    // Polled while frames run. A game that quits also ends the wait, so that a failed start can be
    // reported below.
    const auto isPast = [&] {
        if (const auto* load = Shown<Button>("Load")) Tap(*load); // the cloud holds a later game
        return Scenes::GetActive() != loadingScene || engine->IsQuitting();
    };
    if (!RunUntil(isPast)) throw std::runtime_error("The game does not get past the loading scene");
    StartFailure::ThrowIfRaised();
    RunFrame();
}

void Game::Launch(std::string_view save)
{
    // The old engine has to be gone before a save is written or a new one is made.
    engine.reset();
    if (!save.empty()) {
        Files::Write(saveFile, save);
        fs::remove_all(data / "Backend"); // the cloud holds another game, and would offer it
    }
    // The log covers the present launch, so counts do not include what came before a restart.
    log.clear();
    engine = std::make_unique<Engine>();
    engine->clock.utc = _utc;
    // The same numbers after each launch, so that a test can be repeated.
    Random::Seed(1);
    Log::HideInfo(); // or nobody finds the warnings, and what has failed
    Log::AddSink([this](const Log::Message& message) { log.push_back(message); });
    Folders::Set(FindContent(), data);
    // After the folders are set and before the first scene, so the test can still change what the
    // game starts with.
    if (_onLaunch) _onLaunch(*engine);
    // Hardly any test is about the opening.
    Scenes::OnUnloaded().Add(&engine->Root(),
                             [](const std::string&) { SaveServicePrefs::SetInt("Cutscene01_done", 1); });
    Scenes::OnLoaded().Add(&engine->Root(), [this](const std::string&) { _hasSceneWoken = true; });
    Scenes::Start();
}

void Game::Restart(double secondsAway)
{
    engine.reset();
    // `Restart(3600)` comes back an hour after the last frame.
    _utc += secondsAway;
    Start();
}

void Game::KillAndRestart()
{
    const fs::path onDisk = data.string() + "-killed";
    Jobs::WaitForAll(); // files must not come and go while they are copied
    fs::copy(data, onDisk, fs::copy_options::recursive);
    engine.reset(); // whatever it writes now never came to be
    fs::remove_all(data);
    // The copy stands beside the original, so renaming it stays within one file system.
    fs::rename(onDisk, data);
    Start();
}

void Game::Run(double seconds)
{
    // Counts in steps of `frameLength`, so a part of a step at the end still costs a whole frame.
    for (double passed = 0; passed < seconds; passed += frameLength) RunFrame();
}

void Game::RunFrame(double seconds)
{
    constexpr double firstFrame = 0.25; // any machine takes long over the frame in which a scene wakes
    // The flag is cleared as it is read, so one frame is stretched: 0.02 becomes 0.25, while 0.4
    // stays.
    if (std::exchange(_hasSceneWoken, false)) seconds = std::max(seconds, firstFrame);
    Jobs::WaitForAll();
    engine->RunFrame(seconds);
    _utc = engine->clock.utc;
}

double Game::DrawFrameLength()
{
    constexpr int framesPerHitch = 200;
    const auto within = [this](double low, double high) { return low + (high - low) * _lot() / _lot.max(); };
    // One frame in about 200 is a hitch of 0.06 to 0.5 s. The others spread evenly from 0.4 to 1.6
    // times the usual length, which they keep on average.
    return _lot() % framesPerHitch == 0 ? within(0.06, 0.5) : frameLength * within(0.4, 1.6);
}

/// Its usual place, or another when a button or the card of a panel covers that.
static Vector2 FindPlaceForThumb()
{
    constexpr Vector2 shares[] = {{0.2f, 0.3f}, {0.35f, 0.08f}, {0.7f, 0.2f}};
    const auto covers = [](const Element* element) {
        const SceneObject& object = element->Owner();
        return object.GetComponentInParent<UpgradePanel>() || object.GetComponentInParent<Button>();
    };
    for (const Vector2 share : shares)
        if (std::ranges::none_of(Canvas::ElementsAt(Screen::Size() * share), covers)) return Screen::Size() * share;
    return Screen::Size() * shares[0];
}

void Game::HoldStick(Vector2 direction)
{
    static Vector2 middle; // where the finger came down
    // A zero `_finger` means that nothing is pressed. The middle is chosen then and stays until
    // the release, so later calls just move the finger.
    if (_finger == Vector2{}) middle = FindPlaceForThumb();
    // On a screen of 1280 x 720 this is 108 pixels for a direction of length 1.
    const float reach = 0.15f * std::min(Screen::Size().x, Screen::Size().y);
    Input& input = engine->Shared<Input>();
    if (_finger == Vector2{}) input.Press(0, middle);
    _finger = middle + direction * reach;
    input.Move(0, _finger);
}

void Game::ReleaseStick()
{
    engine->Shared<Input>().Release(0, _finger);
    // Lets the next `HoldStick` press again.
    _finger = {};
}

SceneObject& Game::Add(std::string_view object)
{
    const Json json = Json::Parse(object);
    ContentReader reader;
    std::unique_ptr<SceneObject> made = reader.ReadObject(json);
    // Read once the whole tree stands, so that components can refer to objects such as "@row".
    reader.ReadComponents();
    return engine->ActiveScene().Adopt(std::move(made));
}

void Game::PassSteps(std::string_view upTo)
{
    GiveStars();
    const ValidatorsSequence& line = Scenes::Require<ValidatorsSequence>();
    // Checked first, as a wrong name would let the loop complete the whole line.
    if (!upTo.empty()) RequireStep(line, upTo);
    // Stops with the named step active and not completed; an empty name passes them all.
    while (!line.isAllQuestCompleted() && line.lastActivatedQuest()->Owner().name != upTo) {
        if (!line.lastActivatedQuest()->IsDone()) line.lastActivatedQuest()->ValidationComplete();
        // Gives the line time to activate the next step.
        Run(0.2);
    }
    if (line.isAllQuestCompleted() && !upTo.empty()) throw std::runtime_error(std::string(upTo) + " is already passed");
}

void Game::GiveStars()
{
    SaveServicePrefs::SetInt("RateUs_Attempts", 3); // for a question that has not been set up yet
    if (const Ref question = UIManager::GetModule<UIRateUs>()) {
        question->SetStar(5);
        question->CountAttempt();
    }
}

void Game::Screenshot(const fs::path& file)
{
    // Made before the renderers and, being declared first, destroyed after them.
    const Window window(Window::Kind::Headless, "Screenshot", Screen::Size(), 4);
    Renderer renderer;
    const CanvasRenderer canvasRenderer(renderer);
    engine->onDraw.RaiseGuarded();
    Renderer::SaveScreenshot(file);
}

int Game::CountProblems() const
{
    // Warnings and worse: whatever is not plain information.
    return int(std::count_if(log.begin(), log.end(),
                             [](const Log::Message& message) { return message.level != Log::Level::Info; }));
}

int Game::CountLogged(std::string_view text) const
{
    // Counts messages, so one that holds the text twice counts once.
    return int(std::count_if(log.begin(), log.end(), [&](const Log::Message& message) {
        return message.text.find(text) != std::string::npos;
    }));
}

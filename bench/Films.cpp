// What a player sees, reads and hears in each task of the story. `tools/changes` lets two versions film it, and lends
// the files "Film*" to the older one.
#include "Benchmark.hpp"
#include "FilmedThings.hpp"
#include "engine/audio/Audio.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/Synthesizer.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/drawing/CanvasRenderer.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentFile.hpp"
#include "engine/data/Json.hpp"
#include "engine/math/Random.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/Renderer.hpp"
#include "engine/time/Time.hpp"
#include "player/PlayerRoot.hpp"
#include "quests/hints/CameraCutaway.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "quests/panel/snapshot/QuestSaveData.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Newcomer.hpp"
#include "ui/UIManager.hpp"
#include <csignal>
#include <cstdio>
#include <optional>
#include <set>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {

namespace fs = std::filesystem;

constexpr Vector2 wide{480, 270}, upright{360, 780}; // pixels

/// Makes all sounds short work, as they are compared by themselves: here each is a hum of its own pitch.
void HumAllSounds()
{
    float pitch = 400;
    for (AudioClip* clip : Assets::FindAll<AudioClip>()) {
        clip->rate = 4000;
        clip->room = 0;
        clip->noises.clear();
        clip->tones = {{}};
        SoundTone& hum = clip->tones.front();
        hum.pitch = pitch += 7;
        hum.decay = 0;
        hum.length = clip->length;
    }
}

/// The running game as a player notices it. It draws only when it looks: with each frame, the story would take minutes.
class Film {
public:
    Film(Game& game, fs::path folder)
        : _game(game), _folder(std::move(folder)),
          _window(Window::Kind::Headless, "Film", {std::max(wide.x, upright.x), std::max(wide.y, upright.y)})
    {
        Event<>& onDraw = game.engine->onDraw;
        Event<> others = std::exchange(onDraw, {});
        _renderer.emplace();
        _canvasRenderer.emplace(*_renderer);
        _drawing = std::exchange(onDraw, std::move(others));
    }

    /// From now on it hears all, and looks every two seconds.
    void Run()
    {
        constexpr double pause = 2;
        HumAllSounds();
        Audio::Get().MakeMixdown();
        _game.engine->onFrameEnd.Add(_game.engine.get(), [this, next = Time::Real()]() mutable {
            Listen();
            if (Time::Real() < next) return;
            next = Time::Real() + pause;
            Look();
        });
    }

    void Look() { Look(std::to_string(_moment++)); }
    /// `title`: of the window that is open.
    void Look(const std::string& title)
    {
        const int times = ++_looksAt[title]; // another window may have the same title
        const std::string name = times == 1 ? title : title + ' ' + std::to_string(times);
        _drawing.RaiseGuarded();
        Renderer::SaveScreenshot(_folder / (name + ".png"));
        for (const std::string& text : ShownTexts()) _texts.insert('"' + text + '"');

        Json look = Json::Object();
        look.Set("name", name);
        look.Set("things", ListFilmedThings());
        look.Set("loudness", std::exchange(_loudness, Json::List()));
        look.Set("course", DescribeCourse());
        _looks.Items().push_back(std::move(look));
    }

    void Save(const std::string& trouble)
    {
        Json film = Json::Object(), log = Json::List(), texts = Json::List(), sounds = Json::List();
        for (const Log::Message& message : _game.log)
            if (message.level != Log::Level::Info) log.Items().emplace_back(message.text);
        if (!trouble.empty()) log.Items().emplace_back(trouble);
        for (const std::string& text : _texts) texts.Items().emplace_back(text);
        for (AudioClip* clip : Assets::FindAll<AudioClip>())
            if (clip->GetSamples()) sounds.Items().emplace_back(clip->name); // made when it was first heard
        film.Set("looks", std::move(_looks));
        film.Set("log", std::move(log));
        film.Set("texts", std::move(texts));
        film.Set("sounds", std::move(sounds));
        Files::Write(_folder / "film.json", film.Write());
    }

private:
    void Listen()
    {
        constexpr float silence = 1e-5f;
        std::vector<Stereo> heard(std::size_t(_game.frameLength * Mixdown::rate));
        Audio::Get().GetMixdown()->Mix(heard);
        float power = silence;
        for (const auto [left, right] : heard) power += (left * left + right * right) / float(heard.size());
        _loudness.Items().emplace_back(int(100 * std::log10(power))); // tenths of a decibel
    }

    /// Changes when something else has happened since the last look, or when he looks from elsewhere.
    static std::string DescribeCourse()
    {
        constexpr float centimetres = 100, millimetres = 1000;
        std::string course = std::to_string(Random::Range(0, 1 << 30));
        Random::Seed(1);
        const auto add = [&](const SceneObject* object, float unit) {
            const Vector3 place = object ? object->GetPosition() * unit : Vector3{};
            for (const float value : {place.x, place.y, place.z}) course += ' ' + std::to_string(int(value));
        };
        add(Ref(PlayerRoot::Find()).Get(), centimetres);
        add(&Camera::Main()->Owner(), millimetres);
        return course;
    }

    Game& _game;
    const fs::path _folder;
    const Window _window;
    std::optional<Renderer> _renderer;
    std::optional<CanvasRenderer> _canvasRenderer;
    Event<> _drawing;
    Json _looks = Json::List();
    Json _loudness = Json::List(); ///< of each frame since the last look
    std::set<std::string> _texts;
    std::map<std::string, int> _looksAt; ///< by title
    int _moment = 0;
};

/// Without what shines through it.
void LookAtWindow(Game& game, Film& film, const std::string& title)
{
    const LayerMask layers = std::exchange(Camera::Main()->layers, LayerMask{0});
    Canvas::SetBoardsAlpha(0);
    const auto hud = CameraCutaway::Take({.hud = true});
    game.Run(0.5);
    film.Look(title);
    Canvas::SetBoardsAlpha(1);
    Camera::Main()->layers = layers;
}
void LookAtWindow(Game& game, Film& film)
{
    if (const Ref title = Shown<Image>("Title")) // those of its cards are texts
        LookAtWindow(game, film, title->Owner().RequireInChildren<Text>().GetText());
}

std::vector<const Button*> FindButtonsToFurtherWindows()
{
    std::vector<const Button*> buttons;
    for (const Element* element : Canvas::GetVisibleElements()) {
        const auto* const button = element->GetComponent<Button>();
        const bool isInReach = Rect{{}, Screen::Size()}.Contains(PixelOf(*element));
        if (button && isInReach && element->Owner().name.starts_with("Open")) buttons.push_back(button);
    }
    return buttons;
}

/// All that open from this button of the HUD, and from there.
void LookIntoWindows(Game& game, Newcomer& newcomer, Film& film, const char* name)
{
    constexpr double opening = 1; // seconds
    for (std::size_t further = 0;; ++further) {
        newcomer.ReadTask(); // closes what is open
        const auto* const button = Shown<Button>(name);
        if (!button) return;
        Tap(*button);
        game.Run(opening);
        if (further == 0) LookAtWindow(game, film);
        const std::vector<const Button*> buttons = FindButtonsToFurtherWindows();
        if (further >= buttons.size()) return;
        Tap(*buttons[further]);
        game.Run(opening);
        LookAtWindow(game, film);
    }
}

/// The window that shortens a wait: he has something made for it.
void LookIntoSkips(Game& game, Film& film)
{
    for (const std::string name : {"Crafting", "Open", "Craft", "Open Skips"}) {
        const auto* const button = Shown<Button>(name);
        if (!button && name == "Open") continue; // at first there is no list before the workshop
        if (!button) return;
        Tap(*button);
        game.Run(1);
    }
    LookAtWindow(game, film, "Skips");
}

void FilmTask(const Json& start, const fs::path& folder)
{
    Game game(start.Find("save")->AsText(), [&](Engine& engine) { engine.clock.utc = start.Find("utc")->AsDouble(); });
    Newcomer newcomer(game);
    Film film(game, folder);
    std::string trouble;
    try {
        Screen::Set(upright); // as on a phone; also with the fine forms of all things
        newcomer.ReadTask();
        film.Look();
        for (const char* button : {"Crafting", "Menu", "More Gems", "Gift"})
            LookIntoWindows(game, newcomer, film, button);
        newcomer.ReadTask();

        Screen::Set(wide);
        film.Run();
        newcomer.PlayTask();
        if (const auto* const map = Shown<Button>("Map")) {
            Tap(*map);
            game.Run(4);
            film.Look();
        } else {
            LookIntoSkips(game, film);
        }
    } catch (const std::runtime_error& error) {
        trouble = error.what();
    }
    film.Save(trouble);
}

/// How loud and how shrill each sound is, fifty times a second.
void DescribeSounds(const fs::path& file)
{
    const Game game;
    Json sounds = Json::Object();
    for (const AudioClip* clip : Assets::FindAll<AudioClip>()) {
        const Samples samples = Synthesize(*clip);
        const std::size_t step = samples.rate / 50;
        Json description = Json::List();
        for (std::size_t start = 1; start < samples.frames.size(); start += step) {
            int loudness = 0, shrillness = 0;
            for (std::size_t i = start; i < std::min(start + step, samples.frames.size()); ++i) {
                const int sample = samples.frames[i].left, last = samples.frames[i - 1].left;
                loudness = std::max(loudness, std::abs(sample));
                shrillness = std::max(shrillness, std::abs(sample - last));
            }
            description.Items().emplace_back(loudness);
            description.Items().emplace_back(shrillness);
        }
        sounds.Set(clip->name, std::move(description));
    }
    Files::Write(file, sounds.Write());
}

/// "Barn Vines" while the panel shows the text "quest_barn_vines".
std::string NameTask()
{
    const auto info = UIManager::GetModule<UIQuestInfo>()->GetQuestSerializedInfo();
    std::string name;
    bool isStart = true;
    for (const char letter : info ? info->localizedKeyQuest.substr(std::string("quest_").size()) : "") {
        name += letter == '_' ? ' ' : isStart ? char(std::toupper(letter)) : letter;
        isStart = letter == '_';
    }
    return name;
}

/// Each in a process of its own, on all cores. The first failure ends all.
void DoAll(const std::vector<std::function<void()>>& works)
{
    std::set<pid_t> running;
    const auto await = [&] {
        int status = 0;
        running.erase(wait(&status));
        if (!WIFEXITED(status) || WEXITSTATUS(status) == 0) return;
        for (const pid_t process : running) kill(process, SIGKILL);
        std::exit(1);
    };
    for (const auto& work : works) {
        if (running.size() == std::thread::hardware_concurrency()) await();
        if (const pid_t process = fork()) {
            running.insert(process);
            continue;
        }
        try {
            work();
            _exit(0);
        } catch (const std::exception& error) {
            std::fprintf(stderr, "%s\n", error.what());
            _exit(1);
        }
    }
    while (!running.empty()) await();
}

}

/// Leaves a save at the start of each task in the file STORY.
WORKLOAD(PlayStory, "story")
{
    Json story = Json::List();
    Game game;
    Newcomer newcomer(game);
    do {
        newcomer.ReadTask();
        User::GetData().SaveData();
        Json start = Json::Object();
        start.Set("task", NameTask());
        start.Set("utc", Time::Utc());
        start.Set("save", Files::Read(game.saveFile));
        story.Items().push_back(std::move(start));
    } while (!newcomer.PlayTask().empty());
    Files::Write(std::getenv("STORY"), story.Write());
}

/// Plays each task from its save, and fills the folder FILMS.
WORKLOAD(FilmStory, "films")
{
    const fs::path folder = std::getenv("FILMS");
    DoAll({[&] {
        const Game game; // tells once what is wrong with the content
        Files::Write(folder / "texts.json", ContentFile::ReadAll("texts/English").Write());
    }});
    const Json story = Json::Parse(Files::Read(std::getenv("STORY")));
    std::vector<std::function<void()>> works{[&] { DescribeSounds(folder / "sounds.json"); }};
    for (int number = 100; const Json& start : story.Items()) { // so that all numbers have as many digits
        const fs::path place = folder / (std::to_string(number++) + " " + start.Find("task")->AsText());
        Files::Write(place / "film.json", R"({"looks":[],"texts":[],"sounds":[],"log":["The game crashes"]})");
        works.push_back([&start, place] { FilmTask(start, place); });
    }
    DoAll(works);
}

#pragma once
#include "engine/Engine.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "support/Shown.hpp"
#include <filesystem>
#include <random>

/// The real game on its real content, without a window: a test plays it, as fast as the machine can.
/// Its data folder is empty at the start and gone at the end. Chance and the clock are the same in every run.
class Game {
public:
    static constexpr double frame = 0.02; ///< seconds

    // Each start may be given the text of a save file, in place of the one that is there.
    /// Each start calls `onLaunch` before the game reads or wakes anything.
    explicit Game(std::string_view save = {}, std::function<void(Engine&)> onLaunch = {});
    ~Game();
    /// Starts the game on what its data folder holds, and waits until the player is in the world.
    void Start(std::string_view save = {});
    /// Only up to the loading scene.
    void Launch(std::string_view save = {});
    /// The player closes the game and starts it again, so long after.
    void Restart(double secondsAway = 0);
    /// The same, but the system ends the game without a word: what is not on the disk is lost.
    void KillAndRestart();

    void Run(double seconds);
    /// Work on other threads is done in time, as if the frames were as long as they say. The first frame of each scene
    /// is a long one, as players have it.
    void RunFrame(double seconds);
    void RunFrame() { RunFrame(isUneven ? DrawFrameLength() : frameLength); }
    /// False when it did not come true in that time.
    template <class Condition> bool RunUntil(Condition isTrue, double seconds = 30)
    {
        for (double passed = 0; !isTrue(); passed += frameLength) {
            if (passed >= seconds) return false;
            RunFrame();
        }
        return true;
    }

    /// Holds the stick until it is released; up is away from the player's eye, length 1 is full pace.
    void HoldStick(Vector2 direction);
    void ReleaseStick();

    /// Puts an object, written as in a scene, into the running one. After a restart it is gone, but its records are
    /// not.
    SceneObject& Add(std::string_view object);

    /// As if he had done what the story asks for, up to the step of this name; all of it without a name. But what he
    /// should have built is there only after a restart, and trees, rubble and the wild vines stay where they are.
    void PassSteps(std::string_view upTo = {});
    /// He is asked for them no more, which would hide what a test looks at.
    void GiveStars();

    /// Writes what the player would see now to a PNG file. Takes about a second.
    void Screenshot(const std::filesystem::path& file);

    /// How many lines of the log since the start hold this text.
    int CountLogged(std::string_view text) const;
    /// Warnings and errors since the start.
    int CountProblems() const;

    const std::filesystem::path data, saveFile;
    double frameLength = frame; ///< seconds
    /// No two frames take equally long, as on a player's machine, and now and then one takes many times as long.
    bool isUneven = false;
    std::unique_ptr<Engine> engine;
    std::vector<Log::Message> log;

private:
    double DrawFrameLength();

    std::mt19937 _lot; ///< for the lengths of frames: the game's own chance must not notice
    const std::function<void(Engine&)> _onLaunch;
    double _utc = 1'800'000'000; ///< the wall clock goes on from start to start
    Vector2 _finger;             ///< pixels; where the stick is held
    bool _hasSceneWoken = false; ///< since the last frame began
};

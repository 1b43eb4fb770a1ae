#pragma once
#include "engine/Engine.hpp"
#include "engine/data/Scenes.hpp"
#include "engine/platform/Log.hpp"
#include "support/Shown.hpp"
#include <filesystem>

/// The real game on its real content, without a window: a test plays it, as fast as the machine can.
/// Its data folder is empty at the start and gone at the end.
class Game {
public:
    static constexpr double frame = 0.02; ///< seconds

    Game();
    ~Game();
    /// Starts the game on what its data folder holds.
    void Start();
    /// The player closes the game and starts it again.
    void Restart();
    /// The same, but the system ends the game without a word: what is not on the disk is lost.
    void KillAndRestart();

    void Run(double seconds);
    /// False when it did not come true in that time.
    template <class Condition> bool RunUntil(Condition isTrue, double seconds = 30)
    {
        for (double passed = 0; !isTrue(); passed += frame) {
            if (passed >= seconds) return false;
            engine->RunFrame(frame);
        }
        return true;
    }

    /// Holds the stick until it is released; up is away from the player's eye, length 1 is full pace.
    void HoldStick(Vector2 direction);
    void ReleaseStick();

    /// How many lines of the log since the start hold this text.
    int CountLogged(std::string_view text) const;
    /// Warnings and errors since the start.
    int CountProblems() const;

    const std::filesystem::path data;
    std::unique_ptr<Engine> engine;
    std::vector<Log::Message> log;

private:
    Vector2 _finger; ///< pixels; where the stick is held
};

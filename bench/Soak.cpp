#include "Benchmark.hpp"
#include "engine/platform/Files.hpp"
#include "engine/time/Time.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "support/Newcomer.hpp"
#include <cstdio>

namespace {

struct Moment {
    std::string save;
    double utc;
};

/// Of one play-through, whatever was going on.
std::vector<Moment> CollectMoments()
{
    constexpr int framesBetween = 541; // falls on every phase of everything
    std::vector<Moment> moments;
    Game game;
    game.engine->onFrameEnd.Add(game.engine.get(), [&] {
        if (Time::Frame() % framesBetween != 0) return;
        User::GetData().SaveData();
        moments.push_back({Files::Read(game.data / "Saves" / "save_default.json"), Time::Utc()});
    });
    for (Newcomer newcomer(game); !newcomer.PlayTask().empty();) {
    }
    return moments;
}

/// He comes back at once, or after minutes, hours or days. After some tasks he looks away, or the game is killed.
void Finish(const Moment& moment, unsigned seed)
{
    constexpr double absences[] = {0, 90, 3600, 3 * 86400};
    std::minstd_rand chance(seed + 1);
    const auto anyAbsence = [&] { return absences[chance() % std::size(absences)]; };
    const auto throwAtError = [](const Game& game) {
        for (const Log::Message& line : game.log)
            if (line.level == Log::Level::Error) throw std::runtime_error(line.text + "  @ " + line.context);
    };

    Game game;
    game.engine->clock.utc = moment.utc + anyAbsence();
    game.RunFrame();
    game.Start(moment.save);
    for (Newcomer newcomer(game); !newcomer.PlayTask().empty();) {
        throwAtError(game);
        const auto whim = chance() % 10;
        if (whim == 0) game.KillAndRestart();
        if (whim != 1) continue;
        game.engine->SetFocus(false);
        game.RunFrame(anyAbsence());
        game.engine->SetFocus(true);
    }
    throwAtError(game);
}

}

/// The newcomer finishes the game from some 300 saves, which takes most of an hour. Each dead end is told as it is
/// met; their number is the check.
WORKLOAD(Soak, "soak")
{
    constexpr std::size_t stride = 97; // so that a run that is cut short has seen saves from all over the story
    const std::vector<Moment> moments = CollectMoments();
    std::vector<double> samples;
    int deadEnds = 0;
    for (std::size_t first = 0; first < stride; ++first)
        for (std::size_t i = first; i < moments.size(); i += stride) {
            const Stopwatch watch;
            try {
                Finish(moments[i], unsigned(i));
                std::fprintf(stderr, "Save %zu of %zu: finished\n", i, moments.size());
            } catch (const std::runtime_error& error) {
                std::fprintf(stderr, "Save %zu of %zu: %s\n", i, moments.size(), error.what());
                ++deadEnds;
            }
            samples.push_back(watch.Milliseconds() / 1000);
        }
    Report("soak", samples, deadEnds, "s");
}

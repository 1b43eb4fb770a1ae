#include "Benchmark.hpp"
#include "Moments.hpp"
#include "support/Newcomer.hpp"
#include <cstdio>
#include <sys/wait.h>
#include <thread>
#include <unistd.h>

namespace {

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

    const auto temper = seed % 2 == 0 ? Newcomer::Temper::Dutiful : Newcomer::Temper::Wayward;

    Game game;
    game.engine->clock.utc = moment.utc + anyAbsence();
    game.RunFrame();
    game.Start(moment.save);
    for (Newcomer newcomer(game, temper); !PlayTask(game, newcomer, "stuck-" + std::to_string(seed)).empty();) {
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

/// In a process of its own, so that a crash or a hang is one dead end more.
pid_t StartToFinish(const Moment& moment, std::size_t number)
{
    constexpr unsigned patience = 1200; // seconds
    const pid_t player = fork();
    if (player != 0) return player;
    alarm(patience);
    try {
        Finish(moment, unsigned(number));
        std::fprintf(stderr, "Save %zu: finished\n", number);
        _exit(0);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "Save %zu: %s\n", number, error.what());
        _exit(1);
    }
}

/// SAVES=108,109 repeats only these.
bool IsChosen(std::size_t number)
{
    const char* const chosen = std::getenv("SAVES");
    return !chosen || ("," + std::string(chosen) + ",").find("," + std::to_string(number) + ",") != std::string::npos;
}

}

/// The newcomer finishes the game from some 400 saves, on half of the processor's cores. Each dead end is told as it is
/// met; their number is the check.
WORKLOAD(Soak, "soak")
{
    constexpr std::size_t stride = 97; // so that a run that is cut short has seen saves from all over the story
    const std::size_t mostAtOnce = std::max(1u, std::thread::hardware_concurrency() / 2);
    const std::vector<Moment> moments = CollectMoments();
    std::map<pid_t, Stopwatch> players;
    std::vector<double> samples;
    int deadEnds = 0;
    const auto awaitOne = [&] {
        int status = 0;
        samples.push_back(players.extract(wait(&status)).mapped().Milliseconds() / 1000);
        if (status != 0) ++deadEnds;
    };
    for (std::size_t first = 0; first < stride; ++first)
        for (std::size_t i = first; i < moments.size(); i += stride) {
            if (!IsChosen(i)) continue;
            if (players.size() == mostAtOnce) awaitOne();
            players[StartToFinish(moments[i], i)];
        }
    while (!players.empty()) awaitOne();
    Report("soak", samples, deadEnds, "s");
}

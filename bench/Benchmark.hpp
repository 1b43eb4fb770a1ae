#pragma once
#include "engine/Engine.hpp"
#include "engine/object/Component.hpp"
#include "engine/time/Stopwatch.hpp"
#include <map>
#include <random>
#include <span>
#include <string_view>
#include <vector>

class Game;
class Newcomer;

constexpr float benchmarkFrame = 1 / 60.0f; ///< seconds

using Workload = void (*)();
std::map<std::string_view, Workload>& Workloads();

/// Begins the function that `benchmarks NAME` runs.
#define WORKLOAD(function, name)                                                                                       \
    static void function();                                                                                            \
    static const bool has##function = Workloads().emplace(name, function).second;                                      \
    static void function()

/// Gives other programs with the same workloads the same numbers.
class Numbers {
public:
    double Between(double low, double high) { return low + (high - low) * double(_generator()) / 2147483647.0; }

private:
    std::minstd_rand0 _generator{1};
};

/// Prints one JSON line. `check` shows that the work was done, and done right.
void Report(std::string_view workload, const std::vector<double>& samples, double check, std::string_view unit = "ms");

/// Milliseconds that this thread has worked so far: unlike the clock, that leaves out the disk and other programs.
double WorkTime();
/// Memory that the process holds.
double ResidentMegabytes();
double AllocatedKilobytes(); ///< of it, what is in use
int CountObjects();

/// All steps before the one of that name, or before "end".
void PassQuestsUpTo(Game& game, const std::string& name);
/// All steps passed, all levels of all places bought but those of the tree, and all piles full.
void BuildEverything(Game& game, const std::string& upToStep = "end");
/// To its last level, which turns the whole valley green.
void GrowTheTree(Game& game);

/// Into the build folder.
void PhotographWhereStuck(Game& game, const std::string& picture);
/// When he is stuck, there is a picture of that name.
std::string PlayTask(Game& game, Newcomer& newcomer, const std::string& picture);

/// Lifts its object a little every frame.
class Ticker final : public Component {
public:
    DESCRIBED(Ticker);
    float speed = 1; ///< metres a second
    int level = 0;

protected:
    void OnFrame() override;

private:
    float _height = 0;
};

void ShowFirstPicture();                                   ///< and stays open
int TakePictures(std::span<const std::string_view> words); ///< gives the exit code

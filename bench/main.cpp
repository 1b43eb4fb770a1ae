/*
 * Runs the workloads named on the command line, in the order given, and prints each report as one
 * line of JSON. The names are looked up in a shared map, and all of them are checked before the
 * first workload runs, so a misspelt name ends the program before anything is measured.
 */
#include "Benchmark.hpp"
#include "engine/data/Json.hpp"
#include "engine/time/Time.hpp"
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <ctime>

// The map is created by the first call, so it can be used even while other static objects are
// being initialized.
std::map<std::string_view, Workload>& Workloads()
{
    static std::map<std::string_view, Workload> workloads;
    return workloads;
}

/// Gives the exit code.
static int ListWorkloads()
{
    std::fputs("Name one or more of these:\n", stderr);
    for (const auto& [name, measure] : Workloads()) std::fprintf(stderr, "  %s\n", std::string(name).c_str());
    return 1;
}

/// Measures the workloads that are named. "start" only shows a picture, for programs that measure from outside.
/// "picture" takes pictures of the game.
int main(int count, char** arguments)
{
    const std::vector<std::string_view> chosen(arguments + 1, arguments + count);
    if (chosen == std::vector<std::string_view>{"start"}) ShowFirstPicture();
    if (!chosen.empty() && chosen.front() == "picture") return TakePictures(std::span(chosen).subspan(1));
    if (!std::getenv("STORY")) // only `tools/changes` calls these, as it says where their files lie
        for (const std::string_view name : {"changes", "films", "story"}) Workloads().erase(name);
    const auto isKnown = [](std::string_view name) { return Workloads().contains(name); };
    // The check for no names is needed because all_of is true for an empty list.
    if (chosen.empty() || !std::ranges::all_of(chosen, isKnown)) return ListWorkloads();
    for (const std::string_view name : chosen) Workloads().at(name)();
}

void Report(std::string_view workload, const std::vector<double>& samples, double check, std::string_view unit)
{
    Json list = Json::List();
    for (const double sample : samples) list.Items().emplace_back(sample);
    Json line = Json::Object();
    line.Set("workload", workload);
    line.Set("peer", "game");
    line.Set("unit", unit);
    line.Set("samples", std::move(list));
    line.Set("check", check);
    std::puts(line.Write().c_str());
    // Output to a pipe is buffered, so this passes each line on before the next workload starts.
    std::fflush(stdout);
}

// Milliseconds of processor time of the calling thread; sleeping and the work of other threads do
// not count.
double WorkTime()
{
    timespec time{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
}

DESCRIBE(Ticker) { FIELDS(speed, level); }

void Ticker::OnFrame()
{
    _height += Time::Delta() * speed;
    Vector3 place = Owner().GetLocalPosition();
    place.y = _height;
    Owner().SetLocalPosition(place);
}

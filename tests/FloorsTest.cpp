#include <algorithm>
#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <map>
#include <regex>
#include <set>
#include <vector>

using Texts = std::map<std::string, std::string>; ///< by their paths

static Texts TextsBelow(const std::filesystem::path& folder, const std::set<std::string>& endings)
{
    Texts texts;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder)) {
        if (!endings.contains(entry.path().extension())) continue;
        std::ifstream file(entry.path());
        texts[entry.path().lexically_relative(folder)] = {std::istreambuf_iterator<char>(file), {}};
    }
    return texts;
}

/// All that the pattern's brackets hold.
static std::set<std::string> FindAll(const std::string& text, const std::regex& pattern)
{
    return {std::sregex_token_iterator(text.begin(), text.end(), pattern, 1), {}};
}

static bool Holds(const std::string& text, const std::string& part) { return text.find(part) != std::string::npos; }

static std::string RoomOf(const std::string& path) { return path.substr(0, path.find('/')); }

// ---- The order of the rooms

/// From the ground up: a room knows only those before it.
static const std::vector<std::string> order{
    "engine",     "sdk",         "kernel",    "navigation",  "save",      "camera",    "sounds", "config",
    "items",      "spots",       "analytics", "ui",          "resources", "world",     "player", "quests",
    "upgrades",   "crafting",    "authoring", "buildings",   "obstacles", "villagers", "shop",   "backend",
    "migrations", "expeditions", "hud",       "quest_kinds", "trade",     "cutscenes", "spare",  "main.cpp"};

static std::size_t FloorOf(const std::string& path)
{
    const auto floor = std::ranges::find(order, RoomOf(path));
    EXPECT_NE(floor, order.end()) << "The order does not know " << path;
    return floor - order.begin();
}

/// What stays against the order, each with its reason.
static const std::set<std::pair<std::string, std::string>> exceptions{
    // The developer's panel sleeps until the start of a scene shows it, so it can hear of no event.
    {"world/AppInit.cpp", "hud/debug/UIDebug.hpp"},
};

TEST(Floors, EachRoomKnowsOnlyThoseBelowIt)
{
    for (const auto& [path, text] : TextsBelow("src", {".hpp", ".cpp"}))
        for (const std::string& included : FindAll(text, std::regex("#include \"([^\"]+/[^\"]+)\"")))
            EXPECT_TRUE(FloorOf(included) <= FloorOf(path) || exceptions.contains({path, included}))
                << path << " includes " << included;
}

// ---- What no scene uses

/// Designers pick from these in texts, so they stay where they are looked for, used or not.
static bool IsOfLibrary(const std::string& path, const std::string& text)
{
    return path.starts_with("quest_kinds/")          // conditions and actions of quest steps
           || path.starts_with("villagers/tasks/")   // tasks of behaviour trees
           || Holds(text, "public IUP_Condition {"); // conditions of levels
}

/// Where the game begins: at `main`, at what runs with each start, and at the classes that the content names.
static std::vector<std::string> Beginnings(const Texts& sources)
{
    std::set<std::string> named;
    for (const auto& [path, text] : TextsBelow("content", {".json"}))
        if (!Holds(path, "/spare/")) named.merge(FindAll(text, std::regex("\"([A-Z][\\w:]*)\":")));

    std::vector<std::string> beginnings{"main.cpp"};
    for (const auto& [path, text] : sources) {
        const std::set<std::string> described = FindAll(text, std::regex("\nDESCRIBE\\(([\\w:]+)\\)"));
        const bool isNamed = std::ranges::any_of(described, [&](const auto& name) { return named.contains(name); });
        if (isNamed || Holds(text, "StartupHook::") || IsOfLibrary(path, text)) beginnings.push_back(path);
    }
    return beginnings;
}

/// From a file to those that it includes, and from a header to each .cpp of its classes.
static std::map<std::string, std::set<std::string>> Ways(const Texts& sources)
{
    std::map<std::string, std::set<std::string>> ways;
    for (const auto& [path, text] : sources) {
        const std::set<std::string> includes = FindAll(text, std::regex("#include \"([^\"]+)\""));
        ways[path].insert(includes.begin(), includes.end());
        if (!path.ends_with(".cpp")) continue;
        const std::string header = path.substr(0, path.size() - 4) + ".hpp";
        if (sources.contains(header))
            ways[header].insert(path);
        else if (!Holds(text, "DESCRIBED(")) // no class of its own, but a part of one whose header is in the same room
            for (const std::string& include : includes)
                if (RoomOf(include) == RoomOf(path)) ways[include].insert(path);
    }
    return ways;
}

TEST(Floors, WhatTheGameNeverComesToIsSpare)
{
    const Texts sources = TextsBelow("src", {".hpp", ".cpp"});
    auto ways = Ways(sources);
    std::set<std::string> reached;
    for (std::vector<std::string> open = Beginnings(sources); !open.empty();) {
        const std::string path = open.back();
        open.pop_back();
        if (reached.insert(path).second) open.insert(open.end(), ways[path].begin(), ways[path].end());
    }

    for (const auto& [path, text] : sources) {
        const bool isSpare = RoomOf(path) == "spare";
        EXPECT_NE(reached.contains(path), isSpare) << path << (isSpare ? " is in use" : " is not in use");
    }
}

#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <set>

static int FloorOf(const std::filesystem::path& belowSrc)
{
    static const std::set<std::string> ground{"engine", "sdk"}, base{"kernel", "save", "config", "items", "ui"};
    const std::string room = *belowSrc.begin();
    return ground.contains(room) ? 1 : base.contains(room) ? 2 : 3;
}

TEST(Floors, NoneIncludesAHigherOne)
{
    const std::string include = "#include \"";
    for (const auto& entry : std::filesystem::recursive_directory_iterator("src")) {
        if (!entry.is_regular_file()) continue;
        std::ifstream file(entry.path());
        const int floor = FloorOf(entry.path().lexically_relative("src"));
        for (std::string line; std::getline(file, line);) {
            if (!line.starts_with(include)) continue;
            EXPECT_LE(FloorOf(line.substr(include.size())), floor) << entry.path() << ": " << line;
        }
    }
}

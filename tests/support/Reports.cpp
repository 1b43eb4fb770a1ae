#include "support/Reports.hpp"
#include "engine/platform/Folders.hpp"
#include <fstream>

std::vector<std::string> Reported(std::string_view text)
{
    std::vector<std::string> lines;
    std::ifstream log(Folders::Persistent() / "analytics.log");
    for (std::string line; std::getline(log, line);)
        if (line.find(text) != line.npos) lines.push_back(line);
    return lines;
}

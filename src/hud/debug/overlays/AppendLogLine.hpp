#pragma once
#include <string>

/// Adds a line to a developer's log, which keeps its last 200.
inline void AppendLogLine(std::string& log, std::string_view line)
{
    constexpr int mostLines = 200;
    log.append("\n").append(line);
    int breaks = 0;
    for (std::size_t place = log.size(); place-- > 0;)
        if (log[place] == '\n' && ++breaks == mostLines) {
            log.erase(0, place);
            return;
        }
}

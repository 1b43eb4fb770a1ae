#pragma once
#include "engine/object/Event.hpp"
#include <string>
#include <string_view>

/// A quest, which the publisher's analytics call a level. `customData` is JSON that says what the player has at that
/// moment.
struct QuestLevel {
    /// The save entry that tells other features how far the player has come.
    static constexpr std::string_view progressKey = "Global_event_level_id";

    int number;
    std::string tag; ///< for example "12_Light The Road"

    static QuestLevel Of(int number, const std::string& name) { return {number, std::to_string(number) + "_" + name}; }

    void ReportStarted(const std::string& customData) const;
    void ReportCompleted(const std::string& customData) const;
    static void SaveProgress(int number);

    // Only for developers
    /// Raised with a line for the developer's panel. The second argument says whether the panel's log keeps the line.
    static inline Event<const std::string&, bool> onDisplay;
    void ShowLoaded(std::string_view color, std::string_view kind = "LEVEL") const;
    void ShowStarted(std::string_view kind = "LEVEL") const;
    void ShowEnded(std::string_view color, std::string_view kind = "LEVEL") const;
};

#pragma once
#include <string>
#include <string_view>

/// What the cloud save writes into the save document for itself. These entries are never queued.
struct CloudNotes {
    static constexpr std::string_view Queue = "cloud_saves_tracked_objects"; ///< what the server lacks
    static constexpr std::string_view User = "cloud_saves_user";             ///< to whom this save has gone
    /// The mark of the server's copy to which this save belongs. The copy holds it, too, so a restore brings it along.
    static constexpr std::string_view Mark = "cloud_saves_mark";
    static constexpr std::string_view Gems = "cloud_saves_gems"; ///< see `GainedGems`

    static void Set(std::string_view note, std::string text); ///< also while the save is locked
    static void RenewMark();
    static bool IsNote(std::string_view key) { return key == Queue || key == User || key == Mark || key == Gems; }
};

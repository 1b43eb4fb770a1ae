#pragma once
#include <string>
#include <string_view>

/// The entries of the save in which the cloud save keeps its own state. They are never queued for upload.
struct CloudNotes {
    static constexpr std::string_view Queue = "cloud_saves_tracked_objects"; ///< changes that are not yet uploaded
    static constexpr std::string_view User = "cloud_saves_user";             ///< the user who owns this save
    /// The mark of the server's copy to which this save belongs. The copy holds it, too, so a restore brings it along.
    static constexpr std::string_view Mark = "cloud_saves_mark";
    static constexpr std::string_view Gems = "cloud_saves_gems"; ///< see `GainedGems`

    static void Set(std::string_view note, std::string text); ///< works even while the save is locked
    static void RenewMark();
    static bool IsNote(std::string_view key) { return key == Queue || key == User || key == Mark || key == Gems; }
};

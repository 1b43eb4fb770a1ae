#pragma once
#include <string>
#include <string_view>

/// The entries of the save that hold the state of the cloud save. They are never queued for upload.
struct CloudNotes {
    static constexpr std::string_view Queue = "cloud_saves_tracked_objects"; ///< changes that are not yet uploaded
    static constexpr std::string_view User = "cloud_saves_user";             ///< the user who owns this save
    /// The marks that this save has given the server's copy, newest last; see `CloudCopy`. The copy has one of them:
    /// which one is not known while an answer is lacking, or a slow server may yet write an earlier batch.
    static constexpr std::string_view Mark = "cloud_saves_mark";
    static constexpr std::string_view Gems = "cloud_saves_gems"; ///< see `GainedGems`

    static void Set(std::string_view note, std::string text); ///< works even while the save is locked
    static void RenewMark();
    static void AddMark();        ///< for the next batch
    static void ForgetOldMarks(); ///< call this when a batch has been answered
    static std::string NewestMark();
    static bool IsNote(std::string_view key) { return key == Queue || key == User || key == Mark || key == Gems; }
};

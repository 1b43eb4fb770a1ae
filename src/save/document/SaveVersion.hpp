#pragma once
#include <string_view>

class GlobalSave;

/// The entries of the save that say which version of the game has written it.
struct SaveVersion {
    static constexpr std::string_view Key = "save_game_version"; ///< set at each write; the cloud's copy has it, too
    /// Set while the player has not been told that a newer save was put aside. Stays on this device.
    static constexpr std::string_view UntoldKey = "newer_save_untold";

    /// Whether a newer version than this one has written the document, so that playing on would lose some of it.
    static bool IsNewer(const GlobalSave& document);
};

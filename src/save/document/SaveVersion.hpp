#pragma once
#include <string>

class GlobalSave;

/// The entries of the save that say which version of the game has written it.
struct SaveVersion {
    static constexpr std::string_view Key = "save_game_version"; ///< set at each write; the cloud's copy has it, too
    /// The version of a newer save that was put aside, until an older game has told the player. Stays on this device.
    static constexpr std::string_view UntoldKey = "newer_save_untold";

    /// The version that has written the document; empty for the first ones.
    static std::string Of(const GlobalSave& document);
    /// Whether the running game is older, so that playing on with a save of this version would lose some of it.
    static bool IsNewer(std::string_view version);
};

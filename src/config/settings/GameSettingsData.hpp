#pragma once
#include "config/settings/IGameSetting.hpp"
#include <optional>

/// All settings, which are written to a save as one text.
struct GameSettingsData {
    std::vector<std::shared_ptr<IGameSetting>> GameSettings;
    DESCRIBED(GameSettingsData);

    std::string Write() const;
    /// None when the text makes no sense. Unknown settings are left out.
    static std::optional<GameSettingsData> Read(std::string_view text);
};

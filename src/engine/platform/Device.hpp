#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include <optional>

/// How hot a phone is, in the steps of its system.
enum class AndroidThermalState : int { None, Light, Moderate, Severe, Critical, Emergency, Shutdown };
ENUM_NAMES(AndroidThermalState, None, Light, Moderate, Severe, Critical, Emergency, Shutdown)
enum class IOSThermalState : int { Nominal, Fair, Serious, Critical };
ENUM_NAMES(IOSThermalState, Nominal, Fair, Serious, Critical)

/// What the game runs on, as far as whoever has started it could tell. Desktops tell of no heat.
struct Device {
    std::optional<int> systemMemory, graphicsMemory; ///< megabytes
    Event<AndroidThermalState> onThermalState;

    static Device& Get();
    /// Random, made once and kept in the data folder. Who knows it can sign in with it, so only this user can read the
    /// file. Throws when it can be neither read nor written.
    static const std::string& GetUniqueId();

private:
    std::string _uniqueId;
};

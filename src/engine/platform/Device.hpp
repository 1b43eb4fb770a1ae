#pragma once
#include "engine/object/Describe.hpp"
#include "engine/object/Event.hpp"
#include <optional>

/// How hot a phone is, in the levels that its system reports.
enum class AndroidThermalState : int { None, Light, Moderate, Severe, Critical, Emergency, Shutdown };
ENUM_NAMES(AndroidThermalState, None, Light, Moderate, Severe, Critical, Emergency, Shutdown)
enum class IOSThermalState : int { Nominal, Fair, Serious, Critical };
ENUM_NAMES(IOSThermalState, Nominal, Fair, Serious, Critical)

/// What the game runs on, as far as the application could find out. Desktops never raise `onThermalState`.
struct Device {
    std::optional<int> systemMemory, graphicsMemory; ///< megabytes
    Event<AndroidThermalState> onThermalState;

    static Device& Get();
    /// A random text that is made once and kept in a file of the data folder. Anybody who knows this id can sign in
    /// with it, so only this user can read the file. Throws when the file can be neither read nor written.
    static const std::string& GetUniqueId();

private:
    std::string _uniqueId;
};

#pragma once
#include <cstdlib>
#include <filesystem>
#include <stdexcept>

/// An empty folder for what a test writes. Named after the process it might hold what a killed test has left.
inline std::filesystem::path NewFolder()
{
    std::string name = (std::filesystem::temp_directory_path() / "settlement-XXXXXX").string();
    if (!mkdtemp(name.data())) throw std::runtime_error("No folder for what the test writes");
    return name;
}

/*
 * Reads the version that a save document carries and compares versions number by number.
 */
#include "save/document/SaveVersion.hpp"
#include "engine/data/GameFile.hpp"
#include "save/document/GlobalSave.hpp"
#include <charconv>
#include <ranges>

/// "0.10" is newer than "0.9".
static std::vector<int> ReadVersionNumbers(std::string_view version)
{
    std::vector<int> numbers;
    // A part that does not begin with a number stays 0: "1.x" gives {1, 0}, which counts as newer
    // than {1}, as the longer list wins a tie.
    for (const auto part : std::views::split(version, '.'))
        std::from_chars(part.data(), part.data() + part.size(), numbers.emplace_back());
    return numbers;
}

std::string SaveVersion::Of(const GlobalSave& document)
{
    const auto* const version = document.ExternalSaves().saveDatas.Find(Key);
    return version ? version->value_or("") : "";
}

bool SaveVersion::IsNewer(std::string_view version)
{
    return ReadVersionNumbers(version) > ReadVersionNumbers(GameFile::Get().version);
}

#include "save/document/SaveVersion.hpp"
#include "engine/data/GameFile.hpp"
#include "save/document/GlobalSave.hpp"
#include <charconv>
#include <ranges>

/// "0.10" is newer than "0.9".
static std::vector<int> ReadVersionNumbers(std::string_view version)
{
    std::vector<int> numbers;
    for (const auto part : std::views::split(version, '.'))
        std::from_chars(part.data(), part.data() + part.size(), numbers.emplace_back());
    return numbers;
}

bool SaveVersion::IsNewer(const GlobalSave& document)
{
    const auto* const version = document.ExternalSaves().saveDatas.Find(Key); // the first saves had none
    return version && ReadVersionNumbers(version->value_or("")) > ReadVersionNumbers(GameFile::Get().version);
}

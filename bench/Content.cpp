/*
 * Gives a benchmark a new folder to fill with JSON files, in which the shaders are only a link.
 */
#include "Content.hpp"
#include "engine/platform/Application.hpp"
#include "engine/platform/Folders.hpp"
#include "support/NewFolder.hpp"
#include <fstream>

Content::Content() : _folder(NewFolder())
{
    std::filesystem::create_directory_symlink(FindContent() / "shaders", _folder / "shaders");
}

// Removes the link to the shaders, but not what it points to.
Content::~Content() { std::filesystem::remove_all(_folder); }

void Content::Write(const std::string& path, const Json& json) const
{
    std::filesystem::create_directories((_folder / path).parent_path());
    std::ofstream(_folder / path) << json.Write();
}
void Content::Use() const { Folders::Set(_folder, _folder); }

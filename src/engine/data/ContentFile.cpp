/*
 * Loads one JSON file from below the content folder and puts its path before the message of errors
 * in it. The constructor parses at once, FindAll lists a folder's files, and ReadAll joins their
 * top-level members.
 */
#include "engine/data/ContentFile.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Folders.hpp"
#include <algorithm>

ContentFile::ContentFile(std::string path) : _path(std::move(path))
{
    const std::string text = Files::Read(Folders::Content() / _path);
    try {
        _json = Json::Parse(text, Json::DoubledKeys::AreWrong);
    } catch (const JsonError& error) {
        Fail(error);
    }
}

std::vector<std::string> ContentFile::FindAll(const std::string& folder)
{
    const std::filesystem::path& content = Folders::Content();
    std::vector<std::string> found;
    // A missing folder counts as an empty one; callers that need a file must check for that.
    if (!std::filesystem::exists(content / folder)) return found;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(content / folder))
        if (entry.path().extension() == ".json")
            found.push_back(entry.path().lexically_relative(content).generic_string());
    // Directory iterators promise no order, so sorting keeps the reading order the same
    // everywhere.
    std::sort(found.begin(), found.end());
    return found;
}

Json ContentFile::ReadAll(const std::string& folder)
{
    Json all = Json::Object();
    for (const std::string& path : FindAll(folder)) {
        ContentFile(path).Read([&all](const Json& json) {
            for (const auto& [key, value] : json.Members()) {
                // This throws inside `Read`, so the message names the later of the two files.
                if (all.Find(key)) value.Fail("another file has the key " + key);
                all.Set(key, value);
            }
        });
    }
    return all;
}

void ContentFile::Fail(const std::exception& error) const { throw std::runtime_error(_path + ", " + error.what()); }

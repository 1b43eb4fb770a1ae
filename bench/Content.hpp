#pragma once
#include "engine/data/Json.hpp"
#include <filesystem>

/// A content folder of its own for one benchmark, gone with this object. Only the shaders are the game's.
class Content {
public:
    Content();
    ~Content();
    void Write(const std::string& path, const Json& json) const; ///< "scenes/Boxes.json"
    /// Lets the running game read from it.
    void Use() const;

private:
    const std::filesystem::path _folder;
};

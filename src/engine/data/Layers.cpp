/*
 * Looks up a layer's number: its place in the game file's list of names.
 */
#include "engine/data/Layers.hpp"
#include "engine/data/GameFile.hpp"
#include <algorithm>

int Layers::Find(std::string_view name)
{
    const auto& names = GameFile::Get().layers;
    const auto found = std::find(names.begin(), names.end(), name);
    return found == names.end() ? -1 : int(found - names.begin());
}

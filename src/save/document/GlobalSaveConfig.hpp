#pragma once
#include "engine/object/Asset.hpp"
#include "save/document/GlobalSave.hpp"

/// Holds a save document: the one of the running game, or one that was prepared for trying things out.
class GlobalSaveConfig final : public Asset {
public:
    DESCRIBED(GlobalSaveConfig);
    GlobalSave Save;
};

#pragma once
#include "engine/object/Asset.hpp"

/// An authored text. Its format is up to the code that uses it.
class TextAsset final : public Asset {
public:
    DESCRIBED(TextAsset);
    std::string text;
};

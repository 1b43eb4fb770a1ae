#pragma once
#include "engine/object/Asset.hpp"

/// An authored text, which whoever refers to it reads in his own way.
class TextAsset final : public Asset {
public:
    DESCRIBED(TextAsset);
    std::string text;
};

#pragma once
#include "engine/data/Assets.hpp"
#include "items/elements/CommonItem.hpp"

/// Of the content that the running game has read.
inline CommonItem* Item(std::string_view name) { return &Assets::Require<CommonItem>(name); }

#pragma once
#include "engine/render/gpu/Texture.hpp"

/// Cloudy patterns that repeat without a seam. Red: large spots, green: smaller ones.
Texture MakeNoiseTexture();

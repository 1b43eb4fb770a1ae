/*
 * Hands out the one set of values that the whole engine shares.
 */
#include "engine/render/PictureQuality.hpp"
#include "engine/Engine.hpp"

PictureQuality& PictureQuality::Get() { return Engine::Get().Shared<PictureQuality>(); }

#pragma once

/// Where shaders look for their textures: a sampler with one of the names reads the unit of that place.
struct TextureUnits {
    enum { Change, Joints, ShadowMap, Noise, Cover, GroundShade, Source, Letters, Pictures };
    static constexpr const char* names[] = {"",       "joints",  "shadowMap", "noise", "cover", "groundShade",
                                            "source", "letters", "pictures"};
};

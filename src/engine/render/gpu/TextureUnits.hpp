#pragma once

/// The texture unit for each sampler of the shaders: unit 3 is read by the sampler whose name is `names[3]`.
struct TextureUnits {
    enum { Change, Joints, ShadowMap, Noise, Cover, GroundShade, Source, Letters, Pictures };
    static constexpr const char* names[] = {"",       "joints",  "shadowMap", "noise", "cover", "groundShade",
                                            "source", "letters", "pictures"};
};

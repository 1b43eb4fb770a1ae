#pragma once

/// The texture unit for each sampler of the shaders: unit 3 is read by the sampler whose name is `names[3]`. No sampler
/// reads the unit `Change`: a texture is bound there only to be changed.
struct TextureUnits {
    enum { Change, Joints, ShadowMap, Noise, Cover, GroundShade, Source, Letters, Pictures };
    static constexpr const char* names[] = {"",       "joints",  "shadowMap", "noise", "cover", "groundShade",
                                            "source", "letters", "pictures"};
};

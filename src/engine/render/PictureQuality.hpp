#pragma once

enum class ShadowQuality { None, Hard, Soft };

/// How much the picture of the world may cost. The game lowers it on weak or hot devices.
struct PictureQuality {
    ShadowQuality shadows = ShadowQuality::Soft;
    float resolution = 1; ///< 0.5 = half the screen's pixels in each direction; the interface always uses all pixels
    int mostFrames = 0;   ///< about how many frames a second, each equally long; 0 = as many as the screen shows
    int firstMipmap = 0;  ///< how many times the size of icons is halved

    static PictureQuality& Get();
};

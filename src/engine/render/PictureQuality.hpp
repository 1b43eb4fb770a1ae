#pragma once

/// How much the picture of the world may cost. The game lowers it on weak or hot devices.
struct PictureQuality {
    bool hasShadows = true;
    float resolution = 1; ///< share of the screen's pixels in each direction; the interface keeps all of them

    static PictureQuality& Get();
};

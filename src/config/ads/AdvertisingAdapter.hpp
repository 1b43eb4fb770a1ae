#pragma once

/// Everything that the game asks of advertising goes through here. There is none yet.
struct AdvertisingAdapter {
    static void HideBanner() {}
};

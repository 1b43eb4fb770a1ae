#pragma once

struct Network {
    /// Whether the device is connected to any network.
    static bool IsReachable();
};

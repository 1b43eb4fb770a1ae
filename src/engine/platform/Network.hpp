#pragma once

struct Network {
    /// Whether the device is connected to anything beyond itself.
    static bool IsReachable();
};

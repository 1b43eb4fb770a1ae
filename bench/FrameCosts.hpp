#pragma once
#include <string>
#include <vector>

class Engine;

/// What each frame of a played game costs the main thread. Loading screens are left out, and the first seconds of each
/// scene. With `GALLIUM_NOOP=1` the frames are drawn, too: by a driver that does nothing, so that the game's own work
/// remains.
class FrameCosts {
public:
    /// For `Game`, at each launch.
    void Watch(Engine& engine);
    /// Names the task to which the frames since the last call belong.
    void EndTask(const std::string& task);
    void Print();

private:
    void Count();

    std::vector<double> _costs; ///< milliseconds
    double _start = 0, _longest = 0, _longestOfTask = 0;
    std::string _longestTask;
    int _diskFrames = 0; ///< those that have waited for the disk
};

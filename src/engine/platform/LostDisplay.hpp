#pragma once
#include <thread>

/// When the desktop ends, as at a shutdown, X11 ends each program that has a window there, in the middle of any call.
class LostDisplay {
public:
    /// From now on the game saves before that, as if he had minimised it. For the thread that runs the game, once X11
    /// shows its window.
    static void SaveFirst();

private:
    static int SaveAndEnd(void* display);
    static inline std::thread::id _gameThread;
};

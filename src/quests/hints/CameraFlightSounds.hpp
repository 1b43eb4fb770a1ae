#pragma once

/// The sounds of a camera that leaves the player to show him something, and then returns. Meanwhile the music is
/// quieter.
class CameraFlightSounds {
public:
    static void Leave();
    static void Return();
    /// Brings the music back, but without the sound of the returning camera. For flights that are cut short because
    /// something else takes the camera.
    static void Restore();
};

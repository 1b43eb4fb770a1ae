#pragma once

/// What is heard when the camera leaves the player to show him something: it rushes off, and the music steps back.
class CameraFlightSounds {
public:
    static void Leave();
    static void Return();
    /// Brings the music back without any other sound. For flights that are cut short because something else takes the
    /// camera.
    static void Restore();
};

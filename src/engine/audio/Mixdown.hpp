#pragma once
#include "engine/audio/Filter.hpp"
#include "engine/audio/Samples.hpp"
#include <array>
#include <atomic>
#include <memory>
#include <span>

/// A number for each ear: a sample, or a factor for the volume.
struct Stereo {
    float left = 0, right = 0;
};

/// Mixes all sounds that are playing. The game steers it while another thread calls `Mix`. The two threads never wait
/// for each other, and `Mix` does not allocate.
class Mixdown {
public:
    static constexpr int rate = 48000; ///< samples a second

    /// One sound that is playing.
    class Voice {
    public:
        void Set(Stereo volume, float pitch);
        void Stop() { _isStopping = true; }
        double GetTime() const { return _time; } ///< seconds in the samples to what is mixed next
        /// Call this when nobody steers the voice any more. It plays to its end, and is then free for another sound.
        void LetGo() { _isHeld = false; }

    private:
        friend class Mixdown;
        void Add(std::span<Stereo> block);

        enum class State { Free, Sounding, Over };
        std::atomic<State> _state = State::Free;
        std::atomic<bool> _isStopping = false;
        std::atomic<float> _left = 0, _right = 0, _pitch = 1;
        std::atomic<double> _time = 0;
        bool _isHeld = false;
        // Set before it sounds
        std::shared_ptr<const Samples> _samples;
        bool _isLooping = false;
        int _group = 0;
        // Only the mixing thread uses these
        double _place = 0; ///< index of the frame in `_samples` that is heard next; may lie between two frames
        Stereo _volume;    ///< the volume reached at the end of the last block
    };
    /// Plays the samples. `seconds`: where in the samples to begin. Returns none when too many sounds are playing
    /// already, and while all are paused.
    Voice* Play(std::shared_ptr<const Samples> samples, double seconds, bool isLooping, int group, Stereo volume,
                float pitch);

    struct Effects {
        float volume = 1;      ///< factor
        float lowPass = 22000; ///< Hz
        float highPass = 10;   ///< Hz
        float distortion = 0;  ///< 0 to 1
    };
    /// Adds a group and returns its number. Its sounds are mixed into the group `parent`. Group 0 always exists: it is
    /// the final output, which the player hears.
    int AddGroup(int parent);
    void SetEffects(int group, const Effects& effects);

    /// Lets all sounds wait, and go on. They fade out and in, each within 5 ms.
    void SetPaused(bool isPaused) { _groups[0].volume = isPaused ? 0 : 1; }

    /// Fills the output with what is heard next.
    void Mix(std::span<Stereo> output);

private:
    struct Group {
        void Apply(std::span<Stereo> block);

        int parent = 0;
        std::atomic<float> volume = 1, lowPass = 22000, highPass = 10, distortion = 0;
        // Only the mixing thread uses these
        float volumeNow = 1;
        std::array<Filter, 2> low, high;
        std::array<Stereo, 256> block;
    };

    std::array<Voice, 64> _voices;
    std::array<Group, 16> _groups; ///< each group comes after its parent
    std::atomic<int> _groupCount = 1;
};

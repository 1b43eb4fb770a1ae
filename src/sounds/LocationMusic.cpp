/*
 * Picks a music clip by the name of the scene that Scenes::OnLoaded reports, then leaves the
 * silence and the fade-in to PlayWithFadeIn of the base class. Where no bike sound is awaited, it
 * starts that routine at once with waitTime as the silence. Otherwise it waits for
 * OnBikeSoundPlayed, whose argument becomes the silence. The world map only switches the low-pass
 * setting of the ambient sound and starts no music here.
 */
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/data/Scenes.hpp"
#include "sounds/AudioManager.hpp"
#include "sounds/LocationSound.hpp"
#include "sounds/UISounds.hpp"

/// Plays the music of the scene that has just opened, after a short silence. Where the player arrives by bike, the
/// silence begins with the sound of the bike.
class LocationMusic final : public LocationSound {
public:
    DESCRIBED(LocationMusic);

protected:
    void OnEnabled() override
    {
        // The base class starts the music again if it was already wanted before the object was
        // switched off.
        LocationSound::OnEnabled();
        Scenes::OnLoaded().Add(this, &LocationMusic::OnSceneLoaded);
    }
    void OnDisabled() override { Scenes::OnLoaded().Remove(this, &LocationMusic::OnSceneLoaded); }
    void OnFirstFrame() override
    {
        UISounds::Instance().OnBikeSoundPlayed.Add(this, &LocationMusic::UpdateWaitTimeBasedOnBikeSound);
    }

private:
    struct Location {
        std::string_view scene;
        Ref<AudioClip> LocationMusic::* clip;
        bool waitsForBike;
    };
    static const Location* FindLocation(std::string_view scene)
    {
        static constexpr Location locations[] = {
            {"World_2", &LocationMusic::defaultMusicClip, false},
            {"Expedition Farm", &LocationMusic::farmMusicClip, false},
            {"Expedition Harrowton", &LocationMusic::harrowtonMusicClip, false},
            {"Expedition Vadaderi", &LocationMusic::vadaderiMusicClip, true},
            {"Expedition Highway", &LocationMusic::roadTripMusicClip, true},
            {"Expedition Dry Port", &LocationMusic::portMusicClip, true},
            {"Expedition Factory", &LocationMusic::factoryMusicClip, true},
        };
        for (const Location& location : locations)
            if (location.scene == scene) return &location;
        return nullptr;
    }

    void OnSceneLoaded(std::string scene)
    {
        if (!IsLive()) return;
        const bool isMap = scene == "3D Expedition World Map";
        // Runs before the map returns and for other scenes too, so that opening one of them takes
        // back the map's setting.
        if (const Ref manager = AudioManager::Instance())
            isMap ? manager->SetAmbientLowPassLow() : manager->SetAmbientLowPassDefault();
        if (isMap) return;

        const Location* const location = FindLocation(scene);
        // A scene missing from the table keeps the clip the source already has, and takes the
        // branch without a bike.
        if (location) _source->clip = this->*location->clip;
        // The start is left to the bike sound: if the event passes 8, eight seconds of silence
        // follow, then the fade-in.
        if (location && location->waitsForBike)
            UISounds::Instance().OnBikeSoundPlayed.Add(this, &LocationMusic::StartMusicAfterWaitTimeUpdate);
        else
            StartRoutine(PlayWithFadeIn(waitTime));
    }

    void UpdateWaitTimeBasedOnBikeSound(float newWaitTime) { waitTime = newWaitTime; }
    void StartMusicAfterWaitTimeUpdate(float newWaitTime)
    {
        waitTime = newWaitTime;
        StartRoutine(PlayWithFadeIn(waitTime));
    }

    Ref<AudioClip> defaultMusicClip, farmMusicClip, harrowtonMusicClip, vadaderiMusicClip, roadTripMusicClip,
        portMusicClip, factoryMusicClip;
    float waitTime = 4; ///< seconds
};
DESCRIBE(LocationMusic)
{
    FIELDS(defaultMusicClip, farmMusicClip, harrowtonMusicClip, vadaderiMusicClip, roadTripMusicClip, portMusicClip,
           factoryMusicClip, waitTime);
}

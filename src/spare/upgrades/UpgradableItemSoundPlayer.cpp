/*
 * On waking it finds the item on its own object, notes the level and listens for upgrades. A real
 * rise in play makes a temporary object at this place, whose audio source plays the clip for the
 * level through the mixer group.
 */
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "upgrades/UpgradeHelpers.hpp"
#include "upgrades/looks/MasterVolume.hpp"
#include "upgrades/looks/UpgradableItem.hpp"

/// A sound for each level that the item beside it reaches in play.
class UpgradableItemSoundPlayer final : public Component {
public:
    DESCRIBED(UpgradableItemSoundPlayer);

protected:
    void OnWake() override
    {
        _upgradableItem = GetComponent<UpgradableItem>();
        _lastLevel = _upgradableItem->Level();
        _upgradableItem->onUpgradeAction.Add(this, &UpgradableItemSoundPlayer::OnLevelUpgraded);
    }

private:
    void OnLevelUpgraded(int currentLevel)
    {
        const bool isFirst = !std::exchange(_initialized, true); // the one by which the place appears
        const bool isRestored = _upgradableItem->LastArrival() == UpgradableItem::Arrival::Restored;
        // The chain stops at the first true term, so `Play` is reached only for a rise in play. If
        // it returns false, the old level stays noted. A fall is noted as well: after 3, an event
        // for 1 sets 1, and a later 2 sounds again.
        if (isFirst || isRestored || currentLevel <= _lastLevel || Play(currentLevel)) _lastLevel = currentLevel;
    }

    bool Play(int level) const
    {
        // The emptiness test must stay first, as there is no entry to look up in an empty list.
        if (_levelUpSounds.empty() || !AtLevel(_levelUpSounds, level)) return false;
        if (!IsMasterVolumeUp(_audioMixer.Get(), _masterVolumeParameter)) return false;
        SceneObject& object = SceneObject::Create("TempAudioSource");
        object.SetPosition(Owner().GetPosition());
        AudioSource& source = object.AddComponent<AudioSource>();
        // Clip and group are set before the source is started below.
        source.clip = AtLevel(_levelUpSounds, level);
        source.group = _mixerGroup;
        source.PlayAndEnd();
        return true;
    }

    std::vector<Ref<AudioClip>> _levelUpSounds; ///< by the level reached, from 0; the last one holds on
    Ref<AudioMixer> _audioMixer;
    std::string _masterVolumeParameter = "master volume";
    Ref<AudioGroup> _mixerGroup;

    Ref<UpgradableItem> _upgradableItem;
    int _lastLevel = 0;
    bool _initialized = false;
};

DESCRIBE(UpgradableItemSoundPlayer) { FIELDS(_levelUpSounds, _audioMixer, _masterVolumeParameter, _mixerGroup); }

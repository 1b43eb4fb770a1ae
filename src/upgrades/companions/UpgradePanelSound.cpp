#include "engine/audio/AudioSource.hpp"
#include "engine/platform/Log.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// What is heard of a panel. Once it has been disabled it stays silent.
class UpgradePanelSound final : public Component {
public:
    DESCRIBED(UpgradePanelSound);
    void PlayShowSound()
    {
        StopRoutine(_opening);
        _opening = StartRoutine(PlayWhenSeen());
    }
    void PlayHideSound() { Play(_hideSound); }
    void PlayBuySound() { Play(_buySound); }
    void PlayClaimSound() { Play(_claimSound); }

protected:
    void OnFirstFrame() override
    {
        if (!_upgradePanel) {
            Log::Error("'UpgradePanelSound' Upgrade panel = null", this);
            return SetEnabled(false);
        }
        _upgradePanel->onShow.Add(this, &UpgradePanelSound::PlayShowSound);
        _upgradePanel->onHide.Add(this, &UpgradePanelSound::PlayHideSound);
        _upgradePanel->onBuyClick.Add(this, &UpgradePanelSound::PlayBuySound);
        _upgradePanel->onClaimClick.Add(this, &UpgradePanelSound::PlayClaimSound);
    }

    void OnDisabled() override
    {
        if (!_upgradePanel) return;
        _upgradePanel->onShow.Remove(this, &UpgradePanelSound::PlayShowSound);
        _upgradePanel->onHide.Remove(this, &UpgradePanelSound::PlayHideSound);
        _upgradePanel->onBuyClick.Remove(this, &UpgradePanelSound::PlayBuySound);
        _upgradePanel->onClaimClick.Remove(this, &UpgradePanelSound::PlayClaimSound);
    }

private:
    Routine PlayWhenSeen()
    {
        while (_upgradePanelResources && _upgradePanelResources->GetLocalScale().x < 0.01f) co_await NextFrame{};
        Play(_openSound);
    }

    /// A panel that a save has opened, or one with nothing left to show, makes no sound.
    void Play(const Ref<AudioSource>& sound) const
    {
        if (sound && _upgradePanel->IsLoad() && !_upgradePanel->HasNothingToShow()) sound->Play();
    }

    Ref<AudioSource> _openSound, _hideSound, _buySound, _claimSound; ///< may be missing
    Ref<UpgradePanel> _upgradePanel;
    Ref<SceneObject> _upgradePanelResources; ///< the opening is heard once this has a size
    RoutineId _opening = 0;
};

DESCRIBE(UpgradePanelSound)
{
    FIELDS(_openSound, _hideSound, _buySound, _claimSound, _upgradePanel, _upgradePanelResources);
    OPERATIONS(PlayShowSound, PlayHideSound, PlayBuySound, PlayClaimSound);
}

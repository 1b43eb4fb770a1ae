/*
 * Adds the coin label and the sounds to the gold chest. Both components look up their
 * `GoldChestRV` through `FindFor`. The label asks it for the coins whenever it is enabled, while
 * the sounds wait for its `onSpawn` and `onHide` events.
 */
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/platform/Log.hpp"
#include "shop/rewards/chest/GoldChestRV.hpp"
#include "sounds/UISounds.hpp"
#include "sounds/world/GoldenChestAnimations.hpp"

/// Says how many coins the chest holds.
class GoldChestRvUpdateCounterText final : public Component {
public:
    DESCRIBED(GoldChestRvUpdateCounterText);

protected:
    void OnEnabled() override
    {
        if (const GoldChestRV* const chest = GoldChestRV::FindFor(Owner())) _countLabel->SetText(chest->UpdateCoins());
    }

private:
    Ref<Text> _countLabel;
};
DESCRIBE(GoldChestRvUpdateCounterText) { FIELDS(_countLabel); }

/// The sounds with which the chest comes and goes.
class GoldChestSound final : public Component {
public:
    DESCRIBED(GoldChestSound);

protected:
    void OnWake() override
    {
        _goldChestRV = GoldChestRV::FindFor(Owner());
        // Without a chest there is nothing to subscribe to, and `PlayDisappear` uses the chest
        // unchecked, so it must not be reached in that case.
        if (!_goldChestRV) {
            Log::Error("gold chest rv = null", this);
            return SetEnabled(false);
        }
        _goldChestRV->onSpawn.Add(this, &GoldChestSound::PlayAppear);
        _goldChestRV->onHide.Add(this, &GoldChestSound::PlayDisappear);
    }

    // Just writes to the log; the sounds do not depend on it.
    void OnFirstFrame() override
    {
        if (!cameraChecker) return Log::Warning("CameraChecker is not assigned.", this);
        Log::Info(std::string("Is in camera view: ") + (cameraChecker->IsInCameraView() ? "True" : "False"));
    }

private:
    void PlayAppear()
    {
        if (!chestAppear) return;
        // Every appearance gets its own source below this object. Its settings have to be in place
        // before `PlayAndEnd`.
        auto& source = SceneObject::Create("Appear Sound", &Owner()).AddComponent<AudioSource>();
        source.spatialBlend = SpatialBlend;
        source.group = mixerGroup;
        source.clip = chestAppear;
        source.PlayAndEnd();
    }

    void PlayDisappear()
    {
        // Silent when the chest is out of view, and also when no `cameraChecker` is assigned. The
        // appearing sound has no such condition.
        if (cameraChecker && cameraChecker->IsInCameraView())
            UISounds::Instance().PlayChestDisappearSound(_goldChestRV->View().GetPosition());
    }

    float SpatialBlend = 0;
    Ref<AudioClip> chestAppear;
    Ref<AudioGroup> mixerGroup;
    Ref<GoldenChestAnimations> cameraChecker;
    Ref<GoldChestRV> _goldChestRV;
};
DESCRIBE(GoldChestSound) { FIELDS(SpatialBlend, chestAppear, mixerGroup, cameraChecker); }

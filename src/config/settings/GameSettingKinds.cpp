/*
 * Turns the level of each kind of setting into a value of `PictureQuality`. Most kinds write a
 * field of their own, but `DPIScale` and `DPIScaleSwitch` share the resolution: each stores its
 * part in `MasterDPI` and then applies the sum. The final resolution therefore does not depend on
 * which of the two is updated last.
 */
#include "config/settings/IGameSetting.hpp"
#include "engine/Engine.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/PictureQuality.hpp"
#include "kernel/utilities/InvariantNumber.hpp"

namespace {

class ShadowsEnabledSetting final : public IGameSetting {
public:
    DESCRIBED(ShadowsEnabledSetting);
    // Only level 0 turns shadows off; any other level gives soft ones.
    void Update() override { PictureQuality::Get().shadows = Level == 0 ? ShadowQuality::None : ShadowQuality::Soft; }
};

class FPSLimitSetting final : public IGameSetting {
public:
    DESCRIBED(FPSLimitSetting);
    void Update() override { PictureQuality::Get().mostFrames = Level == 0 ? 30 : 60; }
};

class TextureQuality final : public IGameSetting {
public:
    DESCRIBED(TextureQuality);
    // Level 0 skips the two largest mipmaps, so textures start at a quarter of their width and
    // height.
    void Update() override { PictureQuality::Get().firstMipmap = Level == 0 ? 2 : 0; }
};

/// The resolution, to which two settings add.
struct MasterDPI {
    // The parts are added, not multiplied: `DPIScale` at level 3 gives 0.9 and `DPIScaleSwitch` at
    // level 0 gives -0.3, so the resolution is 0.6.
    float BaseFactor = 1, AdditionalFactor = 0;

    static MasterDPI& Get() { return Engine::Get().Shared<MasterDPI>(); }
    float TotalFactor() const { return BaseFactor + AdditionalFactor; }
    void Apply() const
    {
        PictureQuality::Get().resolution = TotalFactor();
        Log::Info("Set DPI factor to " + InvariantNumber::Write(TotalFactor()));
    }
};

class DPIScale final : public IGameSetting {
public:
    DESCRIBED(DPIScale);
    void Update() override
    {
        // Indexed by level. Levels 0 and 1 both mean full resolution, and from there a higher
        // level means a lower one. Levels outside the array count as 1.
        static constexpr float factors[] = {1, 1, 0.95f, 0.9f, 0.85f};
        MasterDPI::Get().BaseFactor = Level >= 0 && Level < std::ssize(factors) ? factors[Level] : 1;
        MasterDPI::Get().Apply();
    }
};

class DPIScaleSwitch final : public IGameSetting {
public:
    DESCRIBED(DPIScaleSwitch);
    void Update() override
    {
        // Any other level keeps the part that was set before.
        if (Level == 0 || Level == 1) MasterDPI::Get().AdditionalFactor = Level == 0 ? -0.3f : 0;
        MasterDPI::Get().Apply();
    }
};

DESCRIBE(ShadowsEnabledSetting) {}
DESCRIBE(FPSLimitSetting) {}
DESCRIBE(TextureQuality) {}
DESCRIBE(DPIScale) {}
DESCRIBE(DPIScaleSwitch) {}

}

DESCRIBE(IGameSetting) { FIELDS(Level); }

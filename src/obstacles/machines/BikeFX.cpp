/*
 * Gives animation clips ten calls without arguments, each mapped to one entry of the preset list.
 * All of them go through Play, which switches every effect off before it starts the chosen one.
 */
#include "engine/render/particles/ParticleSystem.hpp"

/// The effects that the clips of the bike call by their numbers. One plays at a time.
class BikeFX final : public Component {
public:
    DESCRIBED(BikeFX);
    struct BikeFxPReset {
        Ref<ParticleSystem> fx;
        DESCRIBED(BikeFxPReset);
    };

    void PlayFx1() { Play(0); }
    void PlayFx2() { Play(1); }
    void PlayFx3() { Play(2); }
    void PlayFx4() { Play(3); }
    void PlayFx5() { Play(4); }
    void PlayFx6() { Play(5); }
    void PlayFx7() { Play(6); }
    void PlayFx8() { Play(7); }
    void PlayFx9() { Play(8); }
    void PlayFx10() { Play(9); }

private:
    void Play(std::size_t index) const
    {
        // The numbers start at 1 and the list at 0, so PlayFx3 takes entry 2. A missing entry
        // throws here, before the current effect has been switched off.
        ParticleSystem& chosen = *_presets.at(index).fx;
        // The chosen effect is switched off too, so its object is activated afresh even when it
        // was already playing.
        for (const BikeFxPReset& preset : _presets) preset.fx->Owner().SetActive(false);
        chosen.Owner().SetActive(true);
        chosen.Play();
    }

    std::vector<BikeFxPReset> _presets;
};
DESCRIBE(BikeFX::BikeFxPReset) { FIELDS(fx); }
DESCRIBE(BikeFX)
{
    FIELDS(_presets);
    OPERATIONS(PlayFx1, PlayFx2, PlayFx3, PlayFx4, PlayFx5, PlayFx6, PlayFx7, PlayFx8, PlayFx9, PlayFx10);
}

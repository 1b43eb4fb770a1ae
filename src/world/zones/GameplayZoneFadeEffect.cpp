#include "engine/render/Visual.hpp"
#include "engine/time/Tween.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "resources/nodes/OptionalParamsCache.hpp"
#include "world/zones/GameplayZoneFadeAction.hpp"
#include "world/zones/ZoneGameplay.hpp"
#include "world/zones/ZoneGameplayConfig.hpp"

/// A node, or any other thing, is grey and tinted while the zone in which it stands is locked. It looks for that in its
/// first frame: in one that is open then it never changes.
class GameplayZoneFadeEffect final : public Component, public IOptionalSpawnParam {
public:
    DESCRIBED(GameplayZoneFadeEffect);

    const std::string& Name() const override
    {
        static const std::string name = "Disable Fade";
        return name;
    }
    float Value() const override { return _disablesFade; }
    void SetValue(float value) override { _disablesFade = value; }

protected:
    void OnFirstFrame() override
    {
        if (!_fade || _disablesFade >= 1) return;
        ZoneGameplay* const zone = ZoneGameplay::FindZone(Owner().GetPosition());
        if (!zone || zone->IsOpen()) return;
        Zone_OnClose();
        zone->OnOpen.Add(this, &GameplayZoneFadeEffect::Zone_OnOpen);
        zone->OnClose.Add(this, &GameplayZoneFadeEffect::Zone_OnClose);
    }

private:
    using Visuals = GameplayZoneFadeAction::Visuals;

    Visuals FindRenderers() const
    {
        if (_graphicParent) {
            const auto found = _graphicParent->GetComponentsInChildren<Visual>(SceneObject::Search::ActiveOnly);
            return {found.begin(), found.end()};
        }
        const auto* const node = Owner().GetComponentInParent<ExtractableResource>();
        return node ? node->renderers() : Visuals();
    }

    void Zone_OnClose()
    {
        const ZoneGameplayConfig::Lockmode& look = ZoneGameplayConfig::InForce().lockmode;
        _lifting.Kill();
        _tinted = FindRenderers();
        std::erase(_tinted, nullptr);
        for (const Ref<Visual>& visual : _tinted) {
            visual->material.Set("_Lerp2Color", look.MineResColor);
            visual->material.Set("_Lerp2Grayscale", look.MineResGrayscale);
        }
        SetTint(1);
        for (const auto& action : _fadeActions) action->Apply(_tinted);
    }

    void Zone_OnOpen()
    {
        if (_tint < 1) return; // not tinted: a zone raises this at each call, also when it is open already
        _lifting = Tween::Value(*this, 1, 0, _timeFade, [this](float tint) { SetTint(tint); }).Ease(OutSine);
        for (const auto& action : _fadeActions) action->Revert(_tinted, _timeFade);
    }

    void SetTint(float tint)
    {
        _tint = tint;
        for (const Ref<Visual>& visual : _tinted)
            if (visual) visual->material.Set("_Lerp2", tint);
    }

    bool _fade = true;
    float _timeFade = 0.35f;         ///< seconds
    Ref<SceneObject> _graphicParent; ///< none = the models of its node
    std::vector<std::shared_ptr<GameplayZoneFadeAction>> _fadeActions;

    float _disablesFade = 0; ///< 0 = the zone may tint it; 1 or more = never
    float _tint = 0;
    Visuals _tinted;
    Tween _lifting;
};
DESCRIBE(GameplayZoneFadeEffect) { FIELDS(_fade, _timeFade, _graphicParent, _fadeActions); }

/*
 * Blends colours between their normal state and the lock colour by a share from 0 to 1. `Apply`
 * paints the full lock colour at once, while `Revert` lets a tween bring the share back to 0. Both
 * first collect what is to be painted, and `Paint` then works on those lists in every step of the
 * fade.
 */
#include "engine/canvas/Image.hpp"
#include "engine/render/Visual.hpp"
#include "engine/time/Tween.hpp"
#include "world/zones/GameplayZoneFadeAction.hpp"
#include "world/zones/ZoneGameplayConfig.hpp"

/// Gives the plain colour of the lock to all that is shown below an object: models, particles and pictures.
class GameplayZoneColorFade final : public GameplayZoneFadeAction {
public:
    DESCRIBED(GameplayZoneColorFade);
    struct SpriteAsset {
        Color startColor;
        Ref<Image> sprite;
        DESCRIBED(SpriteAsset);
    };

    void Apply(Visuals renderers) override
    {
        // A fade still running from `Revert` would go on painting over the lock colour.
        _lifting.Kill();
        Collect(std::move(renderers));
        Paint(1);
    }

    void Revert(Visuals renderers, float seconds) override
    {
        Collect(std::move(renderers));
        _lifting = Tween::Value(*this, 1, 0, seconds, [this](float share) { Paint(share); }).Ease(OutSine);
    }

private:
    void Collect(Visuals renderers)
    {
        // Start colours are read only while the list is empty. Read again during a lock, they
        // would be the lock colour, and the pictures could not return to their own.
        if (_sprites.empty())
            for (Image* image : _renderParent->GetComponentsInChildren<Image>(SceneObject::Search::All))
                _sprites.push_back({image->GetColor(), image});
        _painted = std::move(renderers);
        for (Visual* visual : _renderParent->GetComponentsInChildren<Visual>(SceneObject::Search::All))
            _painted.push_back(visual);
    }

    void Paint(float share) const
    {
        // Share 1 gives the lock colour and 0 the start colour; at 0.25 a quarter of the lock
        // colour is left.
        const Color locked = ZoneGameplayConfig::InForce().lockmode.MineResColor;
        for (const Ref<Visual>& visual : _painted)
            if (visual) visual->material.Set("_Color", Lerp(_colorDefault, locked, share));
        for (const SpriteAsset& entry : _sprites)
            if (entry.sprite) entry.sprite->SetColor(Lerp(entry.startColor, locked, share));
    }

    Ref<SceneObject> _renderParent;
    Color _colorDefault;               ///< to which the models return
    std::vector<SpriteAsset> _sprites; ///< empty = all pictures below `_renderParent`

    Visuals _painted;
    Tween _lifting;
};
DESCRIBE(GameplayZoneColorFade::SpriteAsset) { FIELDS(startColor, sprite); }
DESCRIBE(GameplayZoneColorFade) { FIELDS(_renderParent, _colorDefault, _sprites); }

#include "buildings/construction/Building.hpp"
#include "engine/math/Random.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Tween.hpp"
#include "upgrades/looks/UpgradableItem.hpp"

/// Marks grass around a building.
class ShowGrass final : public Component {
public:
    DESCRIBED(ShowGrass);
};

DESCRIBE(ShowGrass) {}

/// A patch of grass, made of the models below it, that fades in.
class ShowGrassMesh final : public Component {
public:
    DESCRIBED(ShowGrassMesh);

    void SetState(bool state)
    {
        if (_renderers.empty()) return;
        Owner().SetActive(state);
        for (const Ref<ModelRenderer>& renderer : _renderers) {
            SetAlpha(*renderer, state ? _maxAlpha : 0);
            renderer->Owner().SetActive(state);
        }
    }

    void Play()
    {
        constexpr float gap = 0.001f; // flat models that lie on each other would flicker
        SetState(true);
        float height = 0;
        for (const Ref<ModelRenderer>& renderer : _renderers) {
            const Vector3 place = renderer->Owner().GetLocalPosition();
            renderer->Owner().SetLocalPosition({place.x, height += gap, place.z});
            SetAlpha(*renderer, 0);
            const float duration = Random::Range(_durationRange.x, _durationRange.y);
            Tween::Value(*renderer, 0, _maxAlpha, duration, [renderer](float alpha) {
                SetAlpha(*renderer, alpha);
            }).Delay(Random::Range(_startDelayRange.x, _startDelayRange.y));
        }
    }

protected:
    void OnWake() override
    {
        const auto found = Owner().GetComponentsInChildren<ModelRenderer>(SceneObject::Search::ActiveOnly);
        _renderers.assign(found.begin(), found.end());
        if (!_enabled) SetState(false);
    }

private:
    static void SetAlpha(ModelRenderer& renderer, float alpha)
    {
        renderer.material.Set("_Alpha", std::min(alpha, 1.f));
    }

    bool _enabled = true;
    float _maxAlpha = 5;                      ///< it is solid from 1 on
    Vector2 _startDelayRange, _durationRange; ///< seconds, the least and the most
    std::vector<Ref<ModelRenderer>> _renderers;
};

DESCRIBE(ShowGrassMesh)
{
    FIELDS(_enabled, _maxAlpha, _startDelayRange, _durationRange);
    OPERATIONS(SetState, Play);
}

/// Lets one more of the patches below it grow at each level of the building above it, from the second level on.
class GrassBuildUpgradeLevels final : public Component {
public:
    DESCRIBED(GrassBuildUpgradeLevels);

    void SetState(int level)
    {
        for (int i = 0; i < std::min(level - 1, int(_grass.size())); ++i) _grass[i]->SetState(true);
    }

    void OnUpgrade(int level)
    {
        if (_item->LastArrival() == UpgradableItem::Arrival::Restored) return SetState(level);
        if (level >= 2 && level - 2 < int(_grass.size())) _grass[level - 2]->Play();
    }

protected:
    /// Before the patches wake, as some then hide themselves.
    void OnWake() override
    {
        const auto found = Owner().GetComponentsInChildren<ShowGrassMesh>(SceneObject::Search::ActiveOnly);
        _grass.assign(found.begin(), found.end());
    }

    void OnFirstFrame() override
    {
        for (const Ref<ShowGrassMesh>& patch : _grass) patch->SetState(false);
        const Ref<Building> building = Owner().GetComponentInParent<Building>();
        _item = building->UpgradeItem();
        SetState(_item->Level());
        _item->onUpgradeAction.Add(this, &GrassBuildUpgradeLevels::OnUpgrade);
    }

private:
    std::vector<Ref<ShowGrassMesh>> _grass;
    Ref<UpgradableItem> _item;
};

DESCRIBE(GrassBuildUpgradeLevels) {}

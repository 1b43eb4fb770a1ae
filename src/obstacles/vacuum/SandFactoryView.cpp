#include "buildings/construction/FactoryBase.hpp"
#include "engine/animation/Animator.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/platform/Log.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/time/Tween.hpp"
#include "resources/production/ResourcesFactory.hpp"

/// Marks a building that works on what was found in the sand.
class SandFactory final : public Component {
public:
    DESCRIBED(SandFactory);
};
DESCRIBE(SandFactory) {}

/// Shows that the machine of the `FactoryBase` above it works: a belt that runs, two lamps, an animation and sounds.
class SandFactoryView final : public Component {
public:
    DESCRIBED(SandFactoryView);

protected:
    void OnWake() override
    {
        if (_greenLight) _greenLight->SetActive(false);
        const auto* const root = Owner().GetComponentInParent<FactoryBase>();
        auto* const factory =
            root ? root->Owner().GetComponentInChildren<ResourcesFactory>(SceneObject::Search::All) : nullptr;
        if (!factory) return Log::Error("Resource Factory не найден", &Owner());
        factory->onCraftStarted.Add(this, [this] { SetWorking(true); });
        factory->onCraftCompleted.Add(this, [this] { SetWorking(false); });
    }

private:
    void SetWorking(bool isWorking)
    {
        if (_redLight) _redLight->SetActive(!isWorking);
        if (_greenLight) _greenLight->SetActive(isWorking);
        _animator->SetBool("Is Working", isWorking);
        _tween.Kill();
        if (isWorking) {
            RunBelt();
            _startSound->Play();
            _workingSound->Play();
        } else {
            _stopSound->Play();
            _workingSound->Stop();
        }
    }

    /// All slats are alike: after the way from one to the next they jump back unseen.
    void RunBelt()
    {
        const auto shift = [this](float slats) {
            _offset = Repeat(slats, 1);
            _convRenderer->Owner().SetLocalPosition(_slatStep * _offset);
        };
        _tween = Tween::Value(*this, _offset, _offset + 1, 1 / _animSpeed, shift).Ease(Linear).Repeat();
    }

    Ref<Animator> _animator;
    Ref<ModelRenderer> _convRenderer;        ///< the slats of the belt, at their parent's place
    float _animSpeed = 1;                    ///< slats a second
    Vector3 _slatStep;                       ///< from one to the next
    Ref<SceneObject> _redLight, _greenLight; ///< may be none
    Ref<AudioSource> _workingSound, _startSound, _stopSound;

    float _offset = 0; ///< how far the belt has moved, as a share of a step
    Tween _tween;
};
DESCRIBE(SandFactoryView)
{
    FIELDS(_animator, _convRenderer, _animSpeed, _slatStep, _redLight, _greenLight, _workingSound, _startSound,
           _stopSound);
}

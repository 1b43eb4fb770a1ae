#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class Animator;
class ContextualPackUiView;
class ParticleSystem;
class ShowComponent;

/// A pack that stands in the world. Bought, it throws up what it holds; taken away, it sinks in dust.
class ContextualPackObjectView final : public Component {
public:
    DESCRIBED(ContextualPackObjectView);

    ContextualPackUiView& UiView() const { return *_uiView; }
    void PlayPurchasedAnimation();
    void Despawn(); ///< once, however often it is asked for

protected:
    void OnEnabled() override;

private:
    void Burst() const;
    Routine Leave();

    Ref<ContextualPackUiView> _uiView;
    Ref<ShowComponent> _showComponent;
    Ref<Animator> _animation;
    // A purchase
    std::string _purchasedAnimation;   ///< a state of the animator
    float _showDelayAfterPurchase = 3; ///< seconds in which the panel stays away
    Ref<ParticleSystem> _dropVfx;      ///< a template; one burst for each item, made of its model
    Ref<SceneObject> _dropVfxPosition;
    int _maxDropsCount = 20;
    // The end
    std::string _despawnAnimationName;
    Ref<ParticleSystem> _despawnVfx; ///< a template
    std::vector<Ref<SceneObject>> _disableOnDespawn;
    std::vector<Ref<ParticleSystem>> _stopOnDespawn;

    RoutineId _purchaseRoutine = 0;
    bool _isLeaving = false;
};

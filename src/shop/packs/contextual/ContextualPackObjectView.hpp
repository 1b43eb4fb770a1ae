#pragma once
#include "engine/object/Component.hpp"
#include "engine/time/Tween.hpp"

class Animator;
class ContextualPackUiView;
class ParticleSystem;
class ShowComponent;

/// A pack that stands in the world. When the player buys it, its items burst out; when it is removed, it sinks into the
/// ground in a cloud of dust.
class ContextualPackObjectView final : public Component {
public:
    DESCRIBED(ContextualPackObjectView);

    ContextualPackUiView& UiView() const { return *_uiView; }
    void PlayPurchasedAnimation();
    void Despawn(); ///< further calls do nothing

protected:
    void OnEnabled() override;

private:
    void Burst() const;
    Routine Leave();

    Ref<ContextualPackUiView> _uiView;
    Ref<ShowComponent> _showComponent;
    Ref<Animator> _animation;
    // When the pack is bought
    std::string _purchasedAnimation;   ///< a state of the animator
    float _showDelayAfterPurchase = 3; ///< seconds until `_uiView` comes back
    Ref<ParticleSystem> _dropVfx;      ///< a template; bursts once for each item, with the item's model
    Ref<SceneObject> _dropVfxPosition;
    int _maxDropsCount = 20;
    // When the pack is removed
    std::string _despawnAnimationName;
    Ref<ParticleSystem> _despawnVfx; ///< a template
    std::vector<Ref<SceneObject>> _disableOnDespawn;
    std::vector<Ref<ParticleSystem>> _stopOnDespawn;

    RoutineId _purchaseRoutine = 0;
    bool _isLeaving = false;
};

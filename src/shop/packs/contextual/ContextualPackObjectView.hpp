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
    void Despawn(); ///< removes the pack; a second call does nothing

protected:
    void OnEnabled() override;

private:
    void Burst() const;
    Routine Leave();

    Ref<ContextualPackUiView> _uiView;
    Ref<ShowComponent> _showComponent;
    Ref<Animator> _animation;
    // When the pack is bought
    std::string _purchasedAnimation;   ///< name of the animator's state that is played
    float _showDelayAfterPurchase = 3; ///< seconds until `_uiView` comes back
    /// Template of a burst. Each item of the pack gets a copy, which throws out models of that item.
    Ref<ParticleSystem> _dropVfx;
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

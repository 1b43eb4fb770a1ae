/*
 * Shrinks a glow away, fades it if asked, and then switches its object off. What starts this
 * depends on one flag: either the node's damage event, or a check in each frame whether the
 * attached step is destroyed. The destruction of the whole node skips the animation.
 */
#include "engine/render/Visual.hpp"
#include "engine/time/Tween.hpp"
#include "resources/nodes/ExtractableResource.hpp"
#include "sounds/world/AudioTrigger.hpp"

/// The glow around a chest, below its node. It goes at the first hit, or with one of the steps.
class Chests_GlowEffect final : public Component {
public:
    DESCRIBED(Chests_GlowEffect);

protected:
    // The node is used without a test later, so this object must stand below one.
    void OnWake() override { _node = Owner().GetComponentInParent<ExtractableResource>(); }
    void OnFirstFrame() override
    {
        if (_onHit) _node->onDamaged.Add(this, &Chests_GlowEffect::Hide);
    }
    void OnFrame() override
    {
        // Tested first, so that the glow goes at once, even in the middle of shrinking.
        if (_node->IsDestructed()) return Owner().SetActive(false);
        if (!_onHit && _attachedStep && _attachedStep->IsDestructed()) Hide();
    }

private:
    void Hide()
    {
        constexpr float hideTime = 0.3f, hideTimeWithFade = 0.4f;
        // Damage can come again, and a destroyed step is seen in each frame while the glow
        // shrinks; only the first call may start the tweens.
        if (std::exchange(_isHidden, true)) return;
        if (_audioTrigger) _audioTrigger->EndFor(Owner());
        // With a fade, shrinking takes 0.4 seconds against 0.3 for the fade, so the fade can end
        // before the object is switched off.
        Tween::Scale(Owner(), 0, _fadeRenderers ? hideTimeWithFade : hideTime)
            .Ease(InSine)
            .EndWith(*this)
            .OnComplete([this] { Owner().SetActive(false); });
        if (!_fadeRenderers) return;
        for (const Ref<Visual>& visual : _renderers)
            Tween::Value(*visual, visual->material.GetFloat("_Alpha"), 0, hideTime,
                         [visual](float alpha) { visual->material.Set("_Alpha", alpha); });
    }

    bool _onHit = false;
    Ref<ExtractableResource_Step> _attachedStep; ///< may be missing, like the sound
    bool _fadeRenderers = false;
    std::vector<Ref<Visual>> _renderers;
    Ref<AudioTrigger> _audioTrigger;

    Ref<ExtractableResource> _node;
    bool _isHidden = false;
};
DESCRIBE(Chests_GlowEffect) { FIELDS(_onHit, _attachedStep, _fadeRenderers, _renderers, _audioTrigger); }

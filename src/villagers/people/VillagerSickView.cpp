/*
 * Shows illness through an animator flag, an effect and an emotion, driven by the events of
 * `VillagerState`. It listens while enabled and reads the state once in the first frame.
 */
#include "engine/animation/Animator.hpp"
#include "villagers/people/Emotions.hpp"
#include "villagers/people/VillagerState.hpp"

/// Makes a villager look as ill as he is.
class VillagerSickView final : public Component {
public:
    DESCRIBED(VillagerSickView);

    void UpdateSickViewState() { SetViewState(_state->IsSick()); }

protected:
    void OnEnabled() override
    {
        _state->OnSickStateChanged.Add(this, &VillagerSickView::SetViewState);
        // A new action may come with another emotion, so the sick one is set again.
        _state->OnActionChanged.Add(this, &VillagerSickView::SetEmotions);
    }
    // A change raised before the subscription, as when the record loads, would otherwise stay
    // unseen.
    void OnFirstFrame() override { UpdateSickViewState(); }
    void OnDisabled() override
    {
        _state->OnSickStateChanged.Remove(this, &VillagerSickView::SetViewState);
        _state->OnActionChanged.Remove(this, &VillagerSickView::SetEmotions);
    }

private:
    void SetViewState(bool state)
    {
        // With `_isDisable` set, even a sick villager gets the healthy look: flag off, effect off,
        // no emotion.
        const bool isShown = state && !_isDisable;
        _animator->SetBool("isSick", isShown);
        _fx->SetActive(isShown);
        _emotion->SetEmotion(isShown ? EmotionType::Sick : EmotionType::None);
    }

    void SetEmotions()
    {
        if (_state->IsSick() && !_isDisable) _emotion->SetEmotion(EmotionType::Sick);
    }

    bool _isDisable = false; ///< he never looks ill
    Ref<Animator> _animator;
    Ref<SceneObject> _fx;
    Ref<VillagerState> _state;
    Ref<Emotions> _emotion;
};
DESCRIBE(VillagerSickView)
{
    FIELDS(_isDisable, _animator, _fx, _state, _emotion);
    OPERATIONS(UpdateSickViewState);
}

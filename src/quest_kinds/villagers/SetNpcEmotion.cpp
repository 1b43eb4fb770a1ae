#include "engine/time/Tween.hpp"
#include "quests/actions/GameAction.hpp"
#include "villagers/people/Emotions.hpp"

/// Shows a villager's feeling above his head after the step is passed.
class SetNpcEmotion final : public GameAction {
public:
    DESCRIBED(SetNpcEmotion);

    void FireAction() override
    {
        if (!_npcEmotions) return;
        Tween::Call(*_npcEmotions, _delay, [emotions = _npcEmotions, type = _emotionType] {
            emotions->SetEmotion(type);
        }).Unscaled();
    }

private:
    Ref<Emotions> _npcEmotions;
    EmotionType _emotionType = EmotionType::None;
    float _delay = 0; ///< unscaled seconds
};
DESCRIBE(SetNpcEmotion) { FIELDS(_npcEmotions, _emotionType, _delay); }

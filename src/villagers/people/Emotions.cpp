/*
 * Changes a villager's emotion, tells listeners and, if asked, times its return to none.
 */
#include "villagers/people/Emotions.hpp"

DESCRIBE(Emotions) {}

void Emotions::SetEmotion(EmotionType emotion, const std::string& label, float reset)
{
    if (emotion == Emotion) return;
    // A countdown left by the previous emotion would otherwise end the new one early.
    StopAllRoutines();
    Emotion = emotion;
    _isPassing = reset > 0;
    OnEmotionChanged({emotion, label});
    if (_isPassing) DelayCall(reset, [this] { SetEmotion(EmotionType::None); });
}

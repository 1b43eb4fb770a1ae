#include "villagers/people/Emotions.hpp"

DESCRIBE(Emotions) {}

void Emotions::SetEmotion(EmotionType emotion, const std::string& label, float reset)
{
    if (emotion == Emotion) return;
    StopAllRoutines();
    Emotion = emotion;
    OnEmotionChanged({emotion, label});
    if (reset > 0) DelayCall(reset, [this] { SetEmotion(EmotionType::None); });
}

#include "villagers/people/Emotions.hpp"

/// Lets clips and scenes set an emotion by its name.
class EmoteAnimationEvents final : public Component {
public:
    DESCRIBED(EmoteAnimationEvents);

    void SetEmotionHolder(SceneObject* holder) { _emotions = holder->GetComponentInChildren<Emotions>(); }
    /// Unknown names are ignored.
    void SetEmotion(const std::string& emotionName)
    {
        for (const EnumName& known : NamesOf(EmotionType{}))
            if (known.name == emotionName && _emotions) _emotions->SetEmotion(EmotionType(known.value));
    }

private:
    Ref<Emotions> _emotions;
};
DESCRIBE(EmoteAnimationEvents)
{
    FIELDS(_emotions);
    OPERATIONS(SetEmotionHolder, SetEmotion);
}

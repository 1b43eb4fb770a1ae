#include "engine/behaviour/Task.hpp"
#include "villagers/people/Emotions.hpp"

/// Shows a feeling above his head.
class PlayEmotion final : public ActionTask<Emotions> {
public:
    DESCRIBED(PlayEmotion);

protected:
    void OnExecute() override
    {
        Agent().SetEmotion(Emotion, Label.Get(), resetDelay);
        EndAction(true);
    }

private:
    EmotionType Emotion = EmotionType::None;
    float resetDelay = 0;         ///< seconds for which it stays; 0 = until another comes
    Parameter<std::string> Label; ///< a text beside the picture
};
DESCRIBE(PlayEmotion) { FIELDS(Emotion, resetDelay, Label); }

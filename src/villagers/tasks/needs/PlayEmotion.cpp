#include "engine/behaviour/Task.hpp"
#include "villagers/people/Emotions.hpp"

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
    float resetDelay = 0; ///< seconds after which it is over; 0 = never
    Parameter<std::string> Label;
};
DESCRIBE(PlayEmotion) { FIELDS(Emotion, resetDelay, Label); }

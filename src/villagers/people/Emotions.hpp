#pragma once
#include "engine/object/Component.hpp"

enum class EmotionType : int {
    None = 0,
    Sad = 1,
    Happy = 2,
    Starve_Corn = 4,
    No_Corn = 5,
    Starve_Tomato = 6,
    No_Tomato = 7,
    Thrist = 8,
    No_Water = 9,
    Help = 16,
    HasNoPlace = 32,
    NeedBuilding = 64,
    BuyTomato = 90,
    Sick = 91,
    Chips = 92,
    SOS = 93
};
ENUM_NAMES(EmotionType, None, Sad, Happy, Starve_Corn, No_Corn, Starve_Tomato, No_Tomato, Thrist, No_Water, Help,
           HasNoPlace, NeedBuilding, BuyTomato, Sick, Chips, SOS)

struct EmotionData {
    EmotionType Type;
    std::string Label; ///< a text in the bubble; may be empty
};

/// What a villager feels or needs at the moment. A `UIEmotions` shows it in a bubble over his head.
class Emotions final : public Component {
public:
    DESCRIBED(Emotions);
    EmotionType Emotion = EmotionType::None; ///< change it with `SetEmotion`, which also raises the event
    Event<const EmotionData&> OnEmotionChanged;

    /// Does nothing if he has this emotion already. `reset`: seconds until the emotion ends; 0 = never.
    void SetEmotion(EmotionType emotion, const std::string& label = "", float reset = 0);

protected:
    /// While he is off, nothing counts the seconds.
    void OnDisabled() override
    {
        if (_isPassing) SetEmotion(EmotionType::None);
    }

private:
    bool _isPassing = false; ///< ends by itself
};

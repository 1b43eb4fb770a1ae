#pragma once
#include "villagers/people/Emotions.hpp"

class AudioClip;
class AudioGroup;
class AudioSource;
class Group;
class Image;
class RendererVisibleCallback;
class Sprite;
class Text;

/// How a bubble shows one emotion.
struct EmotionView {
    EmotionType Type = EmotionType::None;
    std::vector<Ref<::Sprite>> Sprite; ///< each time the bubble appears, it shows one of these
    bool setText = false;
    std::vector<std::string> texts, localizationTexts; ///< for each sprite: the English text, and its translation key
    DESCRIBED(EmotionView);
};

/// The bubble over a villager's head. It appears again and again as long as he has an emotion, together with the sound
/// of his voice.
class UIEmotions final : public Component {
public:
    DESCRIBED(UIEmotions);
    void SetView(const EmotionView& view, const std::string& label);

protected:
    void OnWake() override;
    void OnFirstFrame() override;

private:
    using Clips = std::vector<Ref<AudioClip>>;
    void OnEmotionChanged(const EmotionData& emotion);
    void OnVisibleStateChanged(bool isVisible);
    Routine ShowLoop();
    void Show();
    void Hide();
    void ShowLabel(const std::string& text);
    const Clips* ChooseSounds() const;
    void PlaySound();

    // Authored
    Ref<Emotions> _emotions;
    Ref<Image> _icon;
    Ref<Text> _label; ///< may be none
    Ref<Group> _canvas;
    std::vector<EmotionView> _views;
    Ref<RendererVisibleCallback> _visibleCallback;
    Clips happyClips, sadClips, noWaterClips, hungryClips, sickClips;
    Ref<AudioGroup> _audioMixerGroup;
    float noWaterChance = 70, hungryChance = 70; ///< how often the bubble comes with a sound, in percent
    float _pitch = 1;                            ///< the pitch of his voice

    Ref<AudioSource> _audioSource;
    EmotionView _view;
    std::string _labelString;
    bool _show = false;
};

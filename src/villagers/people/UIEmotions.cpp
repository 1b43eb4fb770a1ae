/*
 * Turns an emotion into a bubble that comes and goes. `OnEmotionChanged` picks the authored view,
 * `SetView` stores it and starts `ShowLoop`, and the loop calls `Show` and `Hide` in turn until
 * another view stops it. `_show` says whether the bubble is up, so repeated calls do nothing. When
 * the villager comes into sight, the loop starts afresh. `Show` also plays the voice, through an
 * audio source that is created on the first frame.
 */
#include "villagers/people/UIEmotions.hpp"
#include "camera/CameraHandler.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/audio/AudioClip.hpp"
#include "engine/audio/AudioGroup.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/time/Tween.hpp"
#include "kernel/collections/CollectionsExtensions.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "obstacles/switches/RendererVisibleCallback.hpp"

DESCRIBE(EmotionView) { FIELDS(Type, Sprite, setText, texts, localizationTexts); }
DESCRIBE(UIEmotions)
{
    FIELDS(_emotions, _icon, _label, _canvas, _views, _visibleCallback, happyClips, sadClips, noWaterClips, hungryClips,
           sickClips, _audioMixerGroup, noWaterChance, hungryChance, _pitch);
}

static constexpr float bubbleFade = 0.35f;

void UIEmotions::OnWake()
{
    _emotions->OnEmotionChanged.Add(this, &UIEmotions::OnEmotionChanged);
    if (_visibleCallback) _visibleCallback->OnVisibleStateChanged.Add(this, &UIEmotions::OnVisibleStateChanged);
}

void UIEmotions::OnFirstFrame()
{
    constexpr float earshot = 50;
    _audioSource = &Owner().AddComponent<AudioSource>();
    _audioSource->group = _audioMixerGroup;
    _audioSource->spatialBlend = 1;
    _audioSource->maxDistance = earshot;
    _audioSource->rolloff = AudioSource::Rolloff::Linear;
    _audioSource->pitch = _pitch;
}

void UIEmotions::OnEmotionChanged(const EmotionData& emotion)
{
    // An emotion without an authored view gets an empty one, which just hides the bubble.
    const auto view = std::ranges::find(_views, emotion.Type, &EmotionView::Type);
    SetView(view != _views.end() ? *view : EmotionView{}, emotion.Label);
}

void UIEmotions::SetView(const EmotionView& view, const std::string& label)
{
    StopAllRoutines();
    Hide();
    // A view without sprites counts as none. `Show` relies on this: it draws an index from the
    // sprites and so needs at least one.
    _view = view.Sprite.empty() ? EmotionView{} : view;
    _labelString = label;
    if (_view.Type != EmotionType::None) StartRoutine(ShowLoop());
}

void UIEmotions::OnVisibleStateChanged(bool isVisible)
{
    if (!isVisible || _view.Type == EmotionType::None) return;
    // A bubble that is up stays up: the restarted loop calls `Show`, which returns at once, and
    // then waits the full 3 seconds again.
    StopAllRoutines();
    StartRoutine(ShowLoop());
}

Routine UIEmotions::ShowLoop()
{
    constexpr float lead = 0.4f, stay = 3;
    constexpr int shortestPause = 3, longestPause = 5;
    for (;;) {
        // The lead of 0.4 seconds is longer than the fade of 0.35, so an old bubble can fade out
        // before the new one appears.
        co_await Seconds{lead};
        Show();
        co_await Seconds{stay};
        Hide();
        // The upper bound is exclusive for whole numbers, so this gives 3, 4 or 5 seconds.
        co_await Seconds{float(Random::Range(shortestPause, longestPause + 1))};
    }
}

void UIEmotions::Show()
{
    if (std::exchange(_show, true)) return;
    // A fade-out still running would otherwise work against the new fade-in and switch the canvas
    // off at its end.
    Tween::KillAllOf(*_canvas);
    PlaySound();
    const auto drawn = std::size_t(Random::Range(0, int(_view.Sprite.size())));
    _icon->SetSprite(_view.Sprite[drawn]);
    ShowLabel(_labelString);
    // The translated text replaces the given label when both lists reach the drawn index;
    // otherwise the label stays.
    if (_view.setText && drawn < _view.texts.size() && drawn < _view.localizationTexts.size())
        ShowLabel(LocalizationConfig::GetLocalizationFromKey(_view.localizationTexts[drawn], _view.texts[drawn]));
    _canvas->Owner().SetActive(true);
    Tween::Alpha(*_canvas, 1, bubbleFade).From(0.f).Ease(InOutSine);
}

void UIEmotions::Hide()
{
    if (!std::exchange(_show, false)) return;
    Tween::KillAllOf(*_canvas);
    Tween::Alpha(*_canvas, 0, bubbleFade).Ease(InOutSine).EndWith(*this).OnComplete([this] {
        _canvas->Owner().SetActive(false);
        ShowLabel("");
    });
}

void UIEmotions::ShowLabel(const std::string& text)
{
    if (!_label) return;
    _label->SetText(text);
    _label->Owner().SetActive(!text.empty());
}

// ---- His voice

const UIEmotions::Clips* UIEmotions::ChooseSounds() const
{
    const auto byChance = [](float percent, const Clips& clips) {
        // With 70, draws below 70 give the clips and the rest give silence.
        return Random::Range(0.f, 100.f) < percent ? &clips : nullptr;
    };
    switch (_view.Type) {
    case EmotionType::Happy:
        return &happyClips;
    case EmotionType::Starve_Corn:
    case EmotionType::Thrist:
    case EmotionType::No_Water:
        return byChance(noWaterChance, noWaterClips);
    case EmotionType::No_Corn:
        return byChance(hungryChance, hungryClips);
    case EmotionType::Help:
    case EmotionType::SOS:
        return &sadClips;
    case EmotionType::Sick:
        return &sickClips;
    default:
        return nullptr;
    }
}

void UIEmotions::PlaySound()
{
    const Clips* const clips = ChooseSounds();
    if (!clips || clips->empty() || !_audioSource) return;
    if (CameraExtensions::IsInFrustum(Owner().GetPosition(), CameraHandler::GetInstance().mainCamera.Get()))
        _audioSource->PlayOneShot(CollectionsExtensions::PickRandom(*clips)->Get());
}

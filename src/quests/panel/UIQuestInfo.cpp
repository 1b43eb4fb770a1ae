/*
 * Carries the quest panel from step to step: `Show` with data enables the step's requirements and
 * asks for the panel, `ContentUpdate` fills it in, and `Complete` celebrates and hides it. Whether
 * it is in view hangs on a count of hide requests and a flag. A hide adds one to the count, a show
 * takes one off, and the panel returns only from a `Show` that finds the count at zero. The hint
 * button has one handler at a time, the step's own hint or a custom one.
 */
#include "quests/panel/UIQuestInfo.hpp"
#include "config/localization/LocalizationConfig.hpp"
#include "engine/audio/AudioSource.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/time/Sequence.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/utilities/StringUtilities.hpp"
#include "quests/hints/CustomTutorialSettings.hpp"
#include "quests/panel/snapshot/QuestSaveData.hpp"
#include "quests/steps/ConditionTutorial.hpp"

DESCRIBE(UIQuestInfo)
{
    FIELDS(_infoText, _picture, _progressBar, _completeQuestAnimation, _smhButton, _questInfoImage, _hand,
           _customTutorialSettings, _AppearSound, _GreenMarkSound);
    OPERATIONS(HideOnCameraTween, ShowQuestTutorial, DisableSMH);
}

void UIQuestInfo::OnWake()
{
    _tapticBehaviour.emplace(TapticType::Default, HapticType::MediumImpact, /*instanceSingle*/ true,
                             /*manualTimer*/ false);
    // A custom hint may have been set before this object woke, and the default handler must not
    // replace it.
    if (!_useCustomTutorial) ClearCustomTutorial();
}

// ---- A step

void UIQuestInfo::Show(ShowData data)
{
    _data = std::move(data);
    // Comes before `OnShow`, because the rows below the panel look up their requirement there and
    // read whether it is already met.
    for (const auto& requirement : _data.requirements) requirement->Enable();
    _completeQuestAnimation.Stop();
    _progressBar.Empty();
    if (IsShowed()) OnShow(); // or the rows of the step before would stay
    Show();
}

void UIQuestInfo::ContentUpdate(const QuestInfo& info)
{
    _currentInfo = info;
    if (_infoText) ShowText(info);
    _progressBar.Show(info.progress, _data.progressCounts);
    _hand.SetTutorialState(info.useTutorial);
    _picture.Show(info.sprite, info.spriteBackground);
    OnQuestInfoUpdate();
}

void UIQuestInfo::ShowText(const QuestInfo& info)
{
    TextStyle style = _infoText->GetStyle();
    style.size = info.fontSize;
    style.minSize = info.fontSizeMin;
    _infoText->SetStyle(style);
    _infoText->SetText(Translate(info));
}

// Without a key the plain text is used as it is; with one, it serves as the English pattern. The
// resource name is translated separately and then put in place of the mark: "Bring X", with the
// mark at X, and a resource "Wood" give "Bring Wood".
std::string UIQuestInfo::Translate(const QuestInfo& info) const
{
    const std::string& key = info.localizationKeyQuest;
    if (key.empty()) return info.text;
    const std::string english = info.text.empty() ? LocalizationConfig::Instance()->GetEnPattern(key) : info.text;
    const std::string text = LocalizationConfig::GetLocalizationFromKey(key, english, this);
    if (info.localizationKeyResource.empty()) return text;
    const std::string resource =
        LocalizationConfig::GetLocalizationFromKey(info.localizationKeyResource, QuestInfo::resourceMark, this);
    return StringUtilities::Replace(text, QuestInfo::resourceMark, resource);
}

void UIQuestInfo::Complete()
{
    constexpr float stayTime = 0.65f;
    if (IsShowed()) _animation.Complete(); // after a film it has only just begun to come back
    _completeQuestAnimation.Play();
    ClearCustomTutorial();
    if (_GreenMarkSound) _GreenMarkSound->Play();
    if (_isHidden) DecreaseHideRequests();
    HideWithDelay(stayTime);
    if (_tapticBehaviour) _tapticBehaviour->RunTaptic();
    _currentInfo.reset();
}

std::optional<QuestSerializedInfo> UIQuestInfo::GetQuestSerializedInfo() const
{
    if (!_currentInfo) return {};
    return QuestSerializedInfo::From(*_currentInfo, _data);
}

// ---- Requests to hide

static constexpr float questPanelFadeTime = 0.3f;

void UIQuestInfo::HideWithDelay(float delay)
{
    ++_hideRequests;
    // Only the first request starts the fade; later ones just count, and their delay is ignored.
    // After two hides the count is 2, so one `Show` leaves 1 and the panel stays hidden; the
    // second brings it back.
    if (std::exchange(_isHidden, true)) return;
    _animation.Kill();
    // `FindParts` has run by now, since only `Show` clears the flag and it calls that first. Taps
    // are refused at once, even while the delay is still running.
    canvas->SetInteractive(false);
    _animation = Tween::Alpha(*canvas, 0, questPanelFadeTime).Delay(delay).Unscaled().EndWith(*this);
    _animation.OnComplete([this] {
        onScreenClose();
        _completeQuestAnimation.Stop();
    });
}

void UIQuestInfo::Show()
{
    constexpr float growTime = 0.4f, overshoot = 2.5f;
    DecreaseHideRequests();
    if (!canBeShown() || !std::exchange(_isHidden, false)) return;
    FindParts();
    _animation.Kill();
    _completeQuestAnimation.Stop();
    Owner().SetActive(true);
    _animation = Sequence(*this)
                     .Append(Tween::Alpha(*canvas, 1, questPanelFadeTime).From(0))
                     .Join(Tween::Scale(panelScale->Owner(), 1, growTime).From(0).Ease(OutBack, overshoot))
                     .Unscaled()
                     .OnComplete([this] { canvas->SetInteractive(true); });
    OnShow();
    if (_AppearSound) _AppearSound->Play();
}

// Stops at zero, so that surplus shows are not saved up and the next hide still counts.
void UIQuestInfo::DecreaseHideRequests() { _hideRequests = std::max(0, _hideRequests - 1); }

void UIQuestInfo::HideOnCameraTween(bool isCameraTweenActive)
{
    if (isCameraTweenActive)
        Hide();
    else
        Show();
}

void UIQuestInfo::SetIgnoreParentCanvasGroups()
{
    FindParts();
    canvas->SetIgnoresParents(true);
}

// ---- The hint button

void UIQuestInfo::SetCustomTutorial(SceneObject& point)
{
    // The point is also the owner of the handler, so the captured reference is not used after the
    // point has ended.
    SetCustomTutorial(point, [this, &point] {
        if (_customTutorialSettings) _customTutorialSettings->PlayTutorial(point);
        _hand.SetTutorialState(false);
    });
}

void UIQuestInfo::SetCustomTutorial(const Object& owner, std::function<void()> onClick)
{
    _useCustomTutorial = true;
    _smhButton->onClick.Clear();
    _smhButton->onClick.Add(&owner, std::move(onClick));
}

void UIQuestInfo::ClearCustomTutorial()
{
    _useCustomTutorial = false;
    _smhButton->onClick.Clear();
    _smhButton->onClick.Add(this, &UIQuestInfo::ShowQuestTutorial);
}

void UIQuestInfo::ShowQuestTutorial()
{
    if (_useCustomTutorial) return;
    if (const Ref tutorial = DiNodeExternal::Get<ConditionTutorial>()) tutorial->ShowConditionTutorial();
    OnShowTutorial();
    _hand.SetTutorialState(false);
}

void UIQuestInfo::DisableSMH()
{
    _smhButton->SetInteractive(false);
    if (_questInfoImage) _questInfoImage->Owner().SetActive(false);
}

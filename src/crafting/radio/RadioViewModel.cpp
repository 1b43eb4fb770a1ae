/*
 * Fills the list with a row for each unlocked station and switches between that list and the
 * window of one station. `Init` subscribes to the actions of the models, builds the rows, lets
 * them grow and, where due, points a hand at one. Opening a station stores it in `_openStation`
 * and fades the list out; its close action fades the list in again.
 */
#include "crafting/radio/RadioViewModel.hpp"
#include "crafting/radio/RadioSlotModel.hpp"
#include "crafting/radio/RadioSlotWindow.hpp"
#include "crafting/radio/RadioWindow.hpp"
#include "engine/canvas/Group.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/controls/ScrollView.hpp"
#include "engine/platform/Log.hpp"
#include "kernel/canvas/ScrollRectExtension.hpp"
#include "save/SaveServicePrefs.hpp"
#include <algorithm>

DESCRIBE(RadioView) { FIELDS(_canvasGroup, _contentParent, _slotTemplate, _tutorialHandTemplate, _scrollRect); }
DESCRIBE(RadioViewModel) { OPERATIONS(OnClose); }

static constexpr float listFadeTime = 0.15f;

// ---- The list

void RadioViewModel::Init(RadioModel model, const RadioView& view, RadioWindow& window)
{
    _model = std::move(model);
    _view = view;
    _radioWindow = &window;
    for (const Ref<RadioSlotModel>& station : _model.Models) {
        // Captured by copy: `station` refers to an element of the vector, and `Fill` sorts that
        // vector later, so a captured reference would end up at another station.
        station->ShowButtonAction.Add(this, [this, station] { OnStationOpened(*station); });
        station->CloseButtonAction.Add(this, &RadioViewModel::OnStationClosed);
    }
    // The rows must exist first: the entrance and the tutorial both walk `_radioSlotWindows`.
    Fill();
    PlayEntrance();
    ShowFirstTimeTutorial();
}

void RadioViewModel::Fill()
{
    _radioSlotWindows.clear();
    _view._contentParent->DestroyChildrenNow();
    // Stable, so stations with an equal `Order` keep the sequence in which they came in.
    std::ranges::stable_sort(_model.Models, {}, [](const auto& station) { return station->Order; });
    for (const Ref<RadioSlotModel>& station : _model.Models) {
        if (!station->IsUnlock) continue;
        auto* const row = _view._slotTemplate->Owner().Copy(_view._contentParent.Get()).GetComponent<RadioSlotWindow>();
        row->ShowWindow(*station);
        _radioSlotWindows.push_back(row);
    }
}

// Starts the rows 0.1 s apart: the third begins at 0.2 s and is full size at 0.4 s. Also runs on
// the way back from a station, hence the killing of older tweens.
void RadioViewModel::PlayEntrance() const
{
    constexpr float growTime = 0.2f, timeBetweenRows = 0.1f;
    float delay = 0;
    for (const Ref<RadioSlotWindow>& row : _radioSlotWindows) {
        Tween::KillAllOf(row->Owner());
        Tween::Scale(row->Owner(), 1, growTime).From(0).Delay(delay).Ease(OutBack).Unscaled();
        row->UpdateViewEnablePointAnimation();
        delay += timeBetweenRows;
    }
}

// ---- The hand

void RadioViewModel::ShowFirstTimeTutorial()
{
    for (const Ref<RadioSlotWindow>& row : _radioSlotWindows) {
        const RadioSlotModel& station = row->Model();
        // One key per station, so each gets its own first showing.
        const std::string key = "view_is_first_tutorial_showed_" + station.WorkshopKey;
        if (!station.IsNeedFirstInitTutor || SaveServicePrefs::GetInt(key) != 0) continue;
        SetTutorialState(true, station.WorkshopKey);
        SaveServicePrefs::SetInt(key, 1);
    }
}

// Switching off ignores the key. Switching on needs a row, so the key of a locked station ends in
// the logged error.
void RadioViewModel::SetTutorialState(bool isEnabled, const std::string& workshopKey)
{
    if (!isEnabled) {
        if (_tutorialHand) _tutorialHand->DestroyNow();
        return;
    }
    const auto found =
        std::ranges::find(_radioSlotWindows, workshopKey, [](const auto& row) { return row->Model().WorkshopKey; });
    if (found == _radioSlotWindows.end())
        return Log::Error("Не найдена панель [" + workshopKey + "] для туториала в окне крафта", this);

    // A row that is still growing would be measured by its middle.
    SceneObject& row = (*found)->Owner();
    const Vector3 scale = row.GetLocalScale();
    row.SetLocalScale(Vector3::one);
    ScrollRectExtension::SnapToY(*_view._scrollRect, row.Require<Element>());
    // Gives the row back the size it had, so its entrance goes on from there.
    row.SetLocalScale(scale);

    SceneObject& button = (*found)->View()._showButton->Owner();
    if (!_tutorialHand) _tutorialHand = &_view._tutorialHandTemplate->Copy(&button);
    _tutorialHand->SetParent(&button, SceneObject::Keep::LocalPose);
}

// ---- Into a station and back

void RadioViewModel::OnStationOpened(RadioSlotModel& station)
{
    _openStation = &station;
    SetTutorialState(false, {});
    if (!_view._canvasGroup) return;
    _view._canvasGroup->SetInteractive(false);
    // A fade-in that is still running would end by making the hidden list interactive again.
    _fade.Kill();
    _fade = Tween::Alpha(*_view._canvasGroup, 0, listFadeTime).Unscaled();
}

void RadioViewModel::OnStationClosed()
{
    PlayEntrance();
    if (!_view._canvasGroup) return;
    _fade.Kill();
    _fade = Tween::Alpha(*_view._canvasGroup, 1, listFadeTime).Unscaled().OnComplete([this] {
        // Only after the fade, so rows take no presses while they are half visible.
        _view._canvasGroup->SetInteractive(true);
    });
}

void RadioViewModel::OnStationGone()
{
    // The exchange empties `_openStation`, so a second call does nothing.
    if (std::exchange(_openStation, {})) OnStationClosed();
}

void RadioViewModel::OnClose()
{
    SetTutorialState(false, {});
    // Emptied before the action runs; the local `Ref` keeps the station at hand for the call.
    if (const Ref<RadioSlotModel> station = std::exchange(_openStation, {}))
        station->CloseButtonAction();
    else
        _radioWindow->HideAndUnload();
}

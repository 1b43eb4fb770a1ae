/*
 * Wraps a copied button that keeps an on/off state. A click flips `State`, updates label and
 * colour, and only then calls the handler with the new value. Plain buttons and switches share
 * this path and differ only in what the two factories pass in.
 */
#include "hud/debug/ButtonData.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"

std::shared_ptr<ButtonData> ButtonData::CreateButton(const SceneObject& pattern, SceneObject& parent,
                                                     const std::string& label, std::function<void()> onClick,
                                                     const Ref<Sprite>& icon)
{
    // The state flips here too, but goes unnoticed: both labels are the same, the colour is left
    // alone and the handler ignores the value.
    return MakeOwned<ButtonData>(
        true, pattern.Copy(&parent), [onClick](bool) { onClick(); }, label, label, icon, false);
}

std::shared_ptr<ButtonData> ButtonData::CreateSwitchButton(const SceneObject& pattern, SceneObject& parent,
                                                           const std::string& enabledLabel,
                                                           const std::string& disabledLabel,
                                                           std::function<void(bool)> onClick)
{
    // A switch starts as off, so its first click reports true.
    return MakeOwned<ButtonData>(false, pattern.Copy(&parent), onClick, enabledLabel, disabledLabel, nullptr, true);
}

ButtonData::ButtonData(bool defaultState, SceneObject& button, std::function<void(bool)> onClick,
                       std::string enabledLabel, std::string disabledLabel, const Ref<Sprite>& icon, bool changeColor)
    : State(defaultState), _buttonTemplate(&button),
      _text(button.GetComponentInChildren<Text>(SceneObject::Search::All)), _onClick(std::move(onClick)),
      _enabledLabel(std::move(enabledLabel)), _disabledLabel(std::move(disabledLabel)), _changeColor(changeColor)
{
    if (icon) {
        button.RequireChild("Icon").SetActive(true);
        button.RequireChild("Icon").Require<Image>().SetSprite(icon);
    }
    button.Require<Button>().onClick.Add(this, [this] { Click(!State); });
    // Only the label is set here. A switch keeps the colour of its pattern until the first `Click`
    // or `ForceState`.
    ShowLabel();
}

void ButtonData::Click(bool state)
{
    State = state;
    if (!_overrideLabel) ShowLabel();
    ShowColor();
    _onClick(State);
}

// Does not call the handler, so it can bring the button in line with a value changed elsewhere. It
// also replaces a label from `SetLabel`, but leaves `_overrideLabel` set, so later clicks do not
// change the text.
void ButtonData::ForceState(bool state)
{
    State = state;
    ShowLabel();
    ShowColor();
}

// From now on clicks keep this text instead of switching between the two labels.
void ButtonData::SetLabel(const std::string& label)
{
    _text->SetText(label);
    _overrideLabel = true;
}

void ButtonData::SetColorButton(Color color) { _buttonTemplate->Require<Image>().SetColor(color); }
void ButtonData::ShowLabel() { _text->SetText(State ? _enabledLabel : _disabledLabel); }

void ButtonData::ShowColor()
{
    if (_changeColor) SetColorButton(State ? enableColor : disableColor);
}

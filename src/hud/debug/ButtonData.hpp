#pragma once
#include "engine/object/SceneObject.hpp"
#include <functional>

class Sprite;
class Text;

/// A button or switch of the developer's panel, made by code. Its template has a label and a child "Icon".
class ButtonData final : public Object {
public:
    static constexpr Color enableColor{0, 1, 0, 1}, disableColor{1, 1, 1, 1};

    static std::shared_ptr<ButtonData> CreateButton(const SceneObject& pattern, SceneObject& parent,
                                                    const std::string& label, std::function<void()> onClick,
                                                    const Ref<Sprite>& icon = nullptr);
    /// The switch begins off, and is green while it is on.
    static std::shared_ptr<ButtonData> CreateSwitchButton(const SceneObject& pattern, SceneObject& parent,
                                                          const std::string& enabledLabel,
                                                          const std::string& disabledLabel,
                                                          std::function<void(bool)> onClick);
    ButtonData(bool defaultState, SceneObject& button, std::function<void(bool)> onClick, std::string enabledLabel,
               std::string disabledLabel, const Ref<Sprite>& icon, bool changeColor);

    bool State;
    SceneObject& ButtonTemplate() const { return *_buttonTemplate; }
    void Click(bool state);
    /// Shows the switch as on or off, without calling `onClick`. Its label becomes the usual one, even after
    /// `SetLabel`.
    void ForceState(bool state);
    /// Sets a label that stays the same when the button is clicked.
    void SetLabel(const std::string& label);
    void SetColorButton(Color color);

private:
    void ShowLabel();
    void ShowColor();

    Ref<SceneObject> _buttonTemplate;
    Ref<Text> _text;
    std::function<void(bool)> _onClick;
    std::string _enabledLabel, _disabledLabel;
    bool _changeColor, _overrideLabel = false;
};

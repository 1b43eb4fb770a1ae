#pragma once
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/PushControl.hpp"

/// Shows one of several options; a touch opens the list of all.
class DropDown final : public PushControl {
public:
    DESCRIBED(DropDown);
    SceneEvent<int> onValueChanged;

    const std::vector<std::string>& GetOptions() const { return _options; }
    void SetOptions(std::vector<std::string> options);
    void AddOption(std::string option);
    /// Index of the chosen option.
    int GetValue() const { return _value; }
    void SetValue(int value);
    /// Changes the option without raising the event.
    void ShowValue(int value);
    /// The text of the chosen option; empty without options.
    std::string GetCaption() const;

    bool IsOpen() const { return _list && _list->IsActive(); }
    void Open();
    void Close();

protected:
    void OnWake() override;
    void OnDisabled() override;
    void Use() override;

private:
    void OnTouch(Element* touched);

    std::vector<std::string> _options;
    int _value = 0;
    Ref<Text> _caption;
    Ref<SceneObject> _list;   ///< shown while the drop-down is open
    Ref<SceneObject> _option; ///< a button with a text, switched off; each row of the list is a copy of it
    std::vector<Ref<SceneObject>> _rows;
};

/*
 * Builds the rows of the list from a template each time it opens, and destroys them when it
 * closes. A tap on a row closes the list and sets the value. `SetValue` raises the event only when
 * the clamped index differs, while `ShowValue` just updates the caption. New options close the
 * list, as its rows would no longer match them.
 */
#include "engine/canvas/controls/DropDown.hpp"
#include "engine/Engine.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/canvas/touch/TouchRouter.hpp"
#include <algorithm>

DESCRIBE(DropDown)
{
    FIELDS(_options, _value, _caption, _list, _option, onValueChanged);
    OPERATIONS(SetValue, ShowValue, Open, Close);
}

void DropDown::OnWake()
{
    Engine::Get().Shared<TouchRouter>().onTouch.Add(this, &DropDown::OnTouch);
    Close();
    ShowValue(_value);
}

void DropDown::OnDisabled()
{
    Close();
    PushControl::OnDisabled();
}

// ---- Options

void DropDown::SetOptions(std::vector<std::string> options)
{
    _options = std::move(options);
    Close();
    // Clamps the old index to the new options and refreshes the caption: index 4 with three
    // options becomes 2.
    ShowValue(_value);
}

void DropDown::AddOption(std::string option)
{
    _options.push_back(std::move(option));
    Close();
    ShowValue(_value);
}

void DropDown::SetValue(int value)
{
    const int old = _value;
    ShowValue(value);
    if (_value != old) onValueChanged(_value);
}

void DropDown::ShowValue(int value)
{
    // The inner `max` keeps the upper bound at 0 when there are no options, since `clamp` needs
    // bounds in order.
    _value = std::clamp(value, 0, std::max(int(_options.size()) - 1, 0));
    if (_caption) _caption->SetText(GetCaption());
}

std::string DropDown::GetCaption() const { return _options.empty() ? std::string() : _options[_value]; }

// ---- List

void DropDown::Use()
{
    if (IsOpen())
        Close();
    else
        Open();
}

void DropDown::Open()
{
    if (IsOpen() || !_list || !_option) return;
    for (int i = 0; i < int(_options.size()); ++i) {
        SceneObject& row = _option->Copy(_option->GetParent());
        row.name = _options[i];
        row.RequireInChildren<Text>(SceneObject::Search::All).SetText(_options[i]);
        row.RequireInChildren<Button>(SceneObject::Search::All).onClick.Add(this, [this, i] {
            Close();
            SetValue(i);
        });
        row.SetActive(true);
        _rows.emplace_back(&row);
    }
    _list->SetActive(true);
}

void DropDown::Close()
{
    if (_list) _list->SetActive(false);
    // `_rows` is emptied before the first row goes, so a `Close` called meanwhile finds nothing
    // left to destroy.
    for (const Ref<SceneObject>& row : std::exchange(_rows, {}))
        if (row) row->DestroyNow();
}

void DropDown::OnTouch(Element* touched)
{
    const bool isOwn = touched && (touched->Owner().IsChildOf(Owner()) || touched->Owner().IsChildOf(*_list));
    // A touch on the drop-down itself is left to `Use`; if the list closed here, the tap would
    // open it again.
    if (IsOpen() && !isOwn) Close();
}

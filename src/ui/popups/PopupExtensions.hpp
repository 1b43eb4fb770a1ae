/*
 * Holds a plain pointer to a popup and returns itself by value from its setters, so that calls can
 * follow one another on the popup that `PopupsController` has just started. The interfaces of `T`
 * decide at compile time which setters can be called: text needs `ITextPopup`, an icon needs
 * `IImagePopup`. The text and icon setters write both to the popup's `data` and to the visible
 * part, if the popup has that part.
 */
#pragma once
#include "ui/popups/CountIconPopup.hpp"

/// Wraps a popup that was just shown, so that its caller can set it up in one chain of calls:
///     popups.RunPopup<TextIconPopup>(2, {1, 1}).SetText("Locked", 32).SetPositionData(PopupSpace::CanvasSpace, {});
/// If no popup could be shown, the calls do nothing.
template <class T> class PopupExtensions {
public:
    // Must stay implicit: `PopupsController` returns `&popup` or `nullptr` where this type is
    // expected.
    PopupExtensions(T* popup) : _popup(popup) {}
    T* Get() const { return _popup; }
    // Unlike the setters, this does not check for null. Test the wrapper first.
    T* operator->() const { return _popup; }
    explicit operator bool() const { return _popup; }

    PopupExtensions SetPositionData(PopupSpace space, Vector3 position, SceneObject* parent = nullptr) const
    {
        if (_popup) _popup->SetPositionData(space, position, parent);
        return *this;
    }
    PopupExtensions SetAnimation(PopupAnimation animation, float value) const
    {
        if (_popup) _popup->SetAnimation(animation, value);
        return *this;
    }
    PopupExtensions SetSprite(const Ref<Sprite>& sprite) const
        requires std::derived_from<T, IImagePopup>
    {
        if (!_popup) return *this;
        _popup->data.icon = sprite;
        if (const Ref image = _popup->GetImage()) {
            image->SetSprite(sprite);
            image->SetKeepsProportions(true);
        }
        return *this;
    }
    PopupExtensions SetText(const std::string& text, int fontSize) const
        requires std::derived_from<T, ITextPopup>
    {
        return Write(text, fontSize, &ITextPopup::GetText);
    }
    PopupExtensions SetText2(const std::string& text, int fontSize) const
        requires std::derived_from<T, ITextPopup>
    {
        return Write(text, fontSize, &ITextPopup::GetText2);
    }
    // The order changes on the way: `SetValue` takes the icon before the delay.
    PopupExtensions SetCountValue(float value, float delay, const Ref<Sprite>& icon) const
        requires std::same_as<T, CountIconPopup>
    {
        if (_popup) _popup->SetValue(value, icon, delay);
        return *this;
    }

private:
    // `label` points to a virtual getter, so the call reaches the override in `T`. Both labels
    // share one entry in `data`: after `SetText("A", 32).SetText2("B", 20)` it holds "B" and 20.
    PopupExtensions Write(const std::string& text, int fontSize, Ref<Text> (ITextPopup::*label)() const) const
    {
        if (!_popup) return *this;
        _popup->data.text = text;
        _popup->data.fontSize = fontSize;
        if (const Ref shown = (_popup->*label)()) {
            shown->SetText(text);
            shown->SetFontSize(float(fontSize));
        }
        return *this;
    }
    // Not owned. After closing, the popup can be shown again for another caller, so a wrapper
    // should not be kept.
    T* _popup;
};

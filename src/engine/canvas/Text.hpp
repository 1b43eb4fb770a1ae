#pragma once
#include "engine/canvas/ColoredElement.hpp"
#include "engine/canvas/drawing/DrawList.hpp"

/// Writing on the interface. `TextLayout` tells which markup it may hold.
class Text : public ColoredElement {
public:
    DESCRIBED(Text);

    /// Raised when the text or its style has changed. A handler may change them again.
    Event<> onChanged;

    const std::string& GetText() const { return _text; }
    void SetText(std::string text);
    float GetFontSize() const { return _style.size; }
    void SetFontSize(float size);
    const TextStyle& GetStyle() const { return _style; }
    void SetStyle(const TextStyle& style);
    std::shared_ptr<const TextLayout> GetLayout() const;

    float GetNeededLength(Axis axis) const override;
    void Draw(DrawList& list) const override;

private:
    std::string _text;
    TextStyle _style;
    TextOutline _outline;
};

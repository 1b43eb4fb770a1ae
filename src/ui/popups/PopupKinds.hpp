/*
 * Gives popups their visible parts behind two small interfaces, so that other code can ask for a
 * label or an image without knowing the exact popup class. `PopupExtensions` picks its setters by
 * these interfaces at compile time, while `PopupsController` looks for `IImagePopup` at run time.
 */
#pragma once
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "ui/popups/Popup.hpp"

// What popups can show. Each part may be missing.

class ITextPopup {
public:
    virtual ~ITextPopup() = default;
    virtual Ref<Text> GetText() const = 0;
    virtual Ref<Text> GetText2() const = 0;
};

class IImagePopup {
public:
    virtual ~IImagePopup() = default;
    virtual Ref<Image> GetImage() const = 0;
};

// This and the other kinds are final, which suits the controller: it compares exact types with
// `typeid` and would not find a subclass.
class TextPopup final : public Popup, public ITextPopup {
public:
    DESCRIBED(TextPopup);
    Ref<Text> GetText() const override { return textComponent; }
    Ref<Text> GetText2() const override { return textComponent2; }

private:
    Ref<Text> textComponent, textComponent2;
};

class IconPopup final : public Popup, public IImagePopup {
public:
    DESCRIBED(IconPopup);
    Ref<Image> GetImage() const override { return imageComponent; }

private:
    Ref<Image> imageComponent;
};

// Having both interfaces, it accepts `SetText` as well as `SetSprite` in one chain.
class TextIconPopup final : public Popup, public ITextPopup, public IImagePopup {
public:
    DESCRIBED(TextIconPopup);
    Ref<Text> GetText() const override { return textComponent; }
    Ref<Text> GetText2() const override { return textComponent2; }
    Ref<Image> GetImage() const override { return imageComponent; }

private:
    Ref<Text> textComponent, textComponent2;
    Ref<Image> imageComponent;
};

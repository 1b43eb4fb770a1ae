#pragma once
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "ui/popups/Popup.hpp"

// What popups can show. Each part may be missing.

class ITextPopup {
public:
    virtual ~ITextPopup() = default;
    virtual Text* GetText() const = 0;
    virtual Text* GetText2() const = 0;
};

class IImagePopup {
public:
    virtual ~IImagePopup() = default;
    virtual Image* GetImage() const = 0;
};

class TextPopup final : public Popup, public ITextPopup {
public:
    DESCRIBED(TextPopup);
    Text* GetText() const override { return textComponent.Get(); }
    Text* GetText2() const override { return textComponent2.Get(); }

private:
    Ref<Text> textComponent, textComponent2;
};

class IconPopup final : public Popup, public IImagePopup {
public:
    DESCRIBED(IconPopup);
    Image* GetImage() const override { return imageComponent.Get(); }

private:
    Ref<Image> imageComponent;
};

class TextIconPopup final : public Popup, public ITextPopup, public IImagePopup {
public:
    DESCRIBED(TextIconPopup);
    Text* GetText() const override { return textComponent.Get(); }
    Text* GetText2() const override { return textComponent2.Get(); }
    Image* GetImage() const override { return imageComponent.Get(); }

private:
    Ref<Text> textComponent, textComponent2;
    Ref<Image> imageComponent;
};

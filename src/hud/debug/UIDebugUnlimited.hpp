#pragma once
#include "engine/object/Component.hpp"

class Image;
class Text;

/// A switch of the developer's panel that keeps one tool from running out.
class UIDebugUnlimited : public Component {
public:
    DESCRIBED(UIDebugUnlimited);
    bool IsUnlimited() const { return _isUnlimited; }
    void Switch() { SetValue(!_isUnlimited); }
    void SetValue(bool isUnlimited);

protected:
    virtual std::string Label() const = 0; ///< the text of the button, to which "(on)" or "(off)" is added
    virtual void UpdateValue() const = 0;

private:
    Ref<Text> _textButton;
    Ref<Image> _image;

    bool _isUnlimited = false;
};

#pragma once
#include "engine/object/Component.hpp"

class Image;
class Sprite;
class Text;

/// The bubble in which a customer shows his mood.
class UIEmotion final : public Component {
public:
    DESCRIBED(UIEmotion);
    void Show(float time); ///< seconds
    void Hide() { Owner().SetActive(false); }

protected:
    void OnWake() override { Hide(); }

private:
    std::vector<Ref<Sprite>> _emotionSprites; ///< one of these is shown, chosen at random
    Ref<Image> _emotionIcon;
};

/// The bubble that fills while a customer buys.
class UIFillProcess final : public Component {
public:
    DESCRIBED(UIFillProcess);
    void Show(const Ref<Sprite>& icon, int count, float time); ///< seconds
    void Hide() { Owner().SetActive(false); }

protected:
    void OnWake() override { Hide(); }

private:
    Ref<Image> _fillImage, _icon;
    Ref<Text> _countText;
};

#pragma once
#include "engine/object/Describe.hpp"

class Image;
class Sprite;

/// The part of the quest panel that shows what a step is about.
class QuestPicture {
public:
    DESCRIBED(QuestPicture);
    /// Each of the two may be none.
    void Show(const Ref<Sprite>& sprite, const Ref<Sprite>& background) const;

private:
    Ref<Image> _image, _background;
};

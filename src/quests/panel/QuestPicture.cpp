/*
 * Shows a step's picture on its background, or hides both if there is no picture.
 */
#include "quests/panel/QuestPicture.hpp"
#include "engine/canvas/Image.hpp"

DESCRIBE(QuestPicture) { FIELDS(_image, _background); }

void QuestPicture::Show(const Ref<Sprite>& sprite, const Ref<Sprite>& background) const
{
    _image->Owner().SetActive(sprite != nullptr);
    _background->Owner().SetActive(sprite != nullptr);
    if (!sprite) return;
    _image->SetSprite(sprite);
    if (background) _background->SetSprite(background);
    // The sprite of an earlier step stays set, so alpha 0 hides it.
    _background->SetAlpha(background ? 1 : 0);
}

/*
 * Combines what the caller asks for with the state of the connection, and gives the button the
 * matching look. `SetButtonState()` keeps the wish in `_isAskedFor` and the result in
 * `buttonState`; `OnEnabled()` repeats the wish, as the connection may have changed in the
 * meantime.
 */
#include "ui/widgets/ButtonAccessController.hpp"
#include "engine/canvas/Image.hpp"
#include "engine/canvas/Text.hpp"
#include "engine/canvas/controls/Button.hpp"
#include "engine/platform/Network.hpp"
#include "ui/widgets/PerfectButtonAnimation.hpp"

DESCRIBE(ButtonAccessController::ImageToSet) { FIELDS(image, normalSprite, disabledSprite); }
DESCRIBE(ButtonAccessController::TextToSet) { FIELDS(text, normalTextColor, disableTextColor); }
DESCRIBE(ButtonAccessController)
{
    FIELDS(disableIfNoInternet, imagesToSet, textToSet, button, buttonAnimation);
    OPERATIONS(SetButtonState);
}

bool ButtonAccessController::HasIntenetConnection() { return Network::IsReachable(); }

void ButtonAccessController::OnEnabled()
{
    if (disableIfNoInternet) SetButtonState(_isAskedFor);
}

void ButtonAccessController::SetButtonState(bool active)
{
    // While the component is off, the call is dropped and the wish isn't stored either.
    if (!IsEnabled()) return;
    _isAskedFor = active;
    const bool canBeUsed = active && (!disableIfNoInternet || HasIntenetConnection());
    // `std::exchange` stores the new state and returns the old one, so an unchanged state ends
    // here. As `buttonState` starts as true, a first call with true touches nothing: the button
    // has to be set up in its normal look.
    if (std::exchange(buttonState, canBeUsed) == canBeUsed) return;
    for (const ImageToSet& entry : imagesToSet)
        entry.image->SetSprite(buttonState ? entry.normalSprite : entry.disabledSprite);
    for (const TextToSet& entry : textToSet)
        entry.text->SetColor(buttonState ? entry.normalTextColor : entry.disableTextColor);
    if (buttonAnimation) {
        buttonAnimation->SetEnabled(buttonState); // switched off, it comes to rest
        // Follows `SetEnabled()`, so the animation is already switched on when it is told to play.
        if (buttonState) buttonAnimation->PlayAnimation();
    }
    button->SetInteractive(buttonState);
}

void ButtonAccessController::GetNormalSpritesFromImages()
{
    for (ImageToSet& entry : imagesToSet) entry.normalSprite = entry.image->GetSprite();
}

void ButtonAccessController::SetSprites(std::size_t image, const Ref<Sprite>& normal, const Ref<Sprite>& disabled)
{
    // `at()` throws if there is no such image, before either sprite has been replaced.
    imagesToSet.at(image).normalSprite = normal;
    imagesToSet.at(image).disabledSprite = disabled;
}

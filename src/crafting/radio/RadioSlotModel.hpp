#pragma once
#include "config/localization/LocalizationString.hpp"
#include "engine/object/Event.hpp"

class Sprite;

/// A place to craft at, as the window that lists them all shows it. The place owns it and keeps it up to date.
class RadioSlotModel final : public Object {
public:
    DESCRIBED(RadioSlotModel);

    int Order = 0;           ///< lower ones come first
    std::string WorkshopKey; ///< by which tutorials name it
    bool IsUnlock = false;   ///< otherwise it is not listed
    bool IsNeedFirstInitTutor = false;
    bool EnablePointAnimation = false; ///< something there waits for the player
    Ref<Sprite> BackgroundSprite;
    LocalizationString TitleString, DescriptionString;
    Ref<Sprite> NpcSprite, ShopImage;

    Event<> ShowButtonAction, CloseButtonAction; ///< the place is to open, or to close, its own window
};

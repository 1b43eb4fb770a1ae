#pragma once
#include "config/localization/LocalizationString.hpp"
#include "engine/object/Event.hpp"

class Sprite;

/// A row of the `RadioWindow`, which lists the places where the player can craft. Each place owns its row and keeps it
/// up to date.
class RadioSlotModel final : public Object {
public:
    DESCRIBED(RadioSlotModel);

    int Order = 0;           ///< the row with the lowest number comes first
    std::string WorkshopKey; ///< the name by which tutorials find the place
    bool IsUnlock = false;   ///< puts the place on the list
    bool IsNeedFirstInitTutor = false;
    bool EnablePointAnimation = false; ///< shows that something there is new, or waits for the player
    bool HasProduct = false;           ///< something there waits for the player
    Ref<Sprite> BackgroundSprite;
    LocalizationString TitleString, DescriptionString;
    Ref<Sprite> NpcSprite, ShopImage;

    Event<> ShowButtonAction, CloseButtonAction; ///< tell the place to open, or to close, its own window
};

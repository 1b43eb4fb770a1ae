#pragma once
#include "engine/object/Asset.hpp"

class Sprite;

/// On a trip, the quest panel still shows the quest at home: it finds the quest's picture here, by name.
class QuestIconsCollection final : public Asset {
public:
    DESCRIBED(QuestIconsCollection);
    Sprite* FindIcon(std::string_view iconName) const; ///< none when no icon has that name

private:
    std::vector<Ref<Sprite>> Icons;
};

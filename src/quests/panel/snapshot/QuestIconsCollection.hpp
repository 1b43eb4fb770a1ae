#pragma once
#include "engine/object/Asset.hpp"

class Sprite;

/// The pictures that the quest panel can show in other scenes, where it finds them by name.
class QuestIconsCollection final : public Asset {
public:
    DESCRIBED(QuestIconsCollection);
    Sprite* FindIcon(std::string_view iconName) const; ///< none when no icon has that name

private:
    std::vector<Ref<Sprite>> Icons;
};

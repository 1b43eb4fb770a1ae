#pragma once
#include "upgrades/slots/IUP_AdditionalInfo.hpp"

class Building;
class ResourcesCargo;
class SceneObject;
class UpgradePanel;

/// Helpers for places such as the kitchen, which are built first and then sell further levels at a second panel.
struct OwnLevels {
    /// The icons of the levels that are for sale: all but the first, which comes with the building.
    template <class Row> static std::vector<Ref<Sprite>> NextIcons(const std::vector<Row>& rows)
    {
        std::vector<Ref<Sprite>> icons;
        for (std::size_t i = 1; i < rows.size(); ++i) icons.push_back(rows[i].icon);
        return icons;
    }

    /// A row of the panel that shows how much the stockpile can hold, now and at its next level.
    static IUP_AdditionalInfo::AdditionalInfo RoomOf(Ref<ResourcesCargo> cargo, std::string key, Ref<Sprite> icon);
    /// The same row as `RoomOf`, with the label "max:".
    static IUP_AdditionalInfo::AdditionalInfo MaxOf(Ref<ResourcesCargo> cargo, std::string key, Ref<Sprite> icon);
    /// Translates the title of a popup; "{0}" in the text stands for the level.
    static std::string Translate(const std::string& key, const std::string& english, int level = 0);
    /// Whether the place is being built or is gaining a level.
    static bool IsAtWork(const Building& place, const UpgradePanel& own);
    /// Lets the object shrink to nothing and pop up again.
    static void Pulse(SceneObject& object);
};

#pragma once
#include "buildings/construction/Building.hpp"
#include "upgrades/Builder.hpp"
#include <gtest/gtest.h>

/// What may stand beside a panel or a building. The mills cost what the pickaxe does; all levels but the first take
/// time.
class Mills : public Builder {
protected:
    struct Extras {
        /// As a scene writes them; the mill is "@mill". `set`: members of other parts, such as "Panel:UP_Timer".
        std::string panel = "", components = "", children = "", set = "";
    };
    static std::string Mill(const std::string& id, int x, const Extras& extras)
    {
        return R"({ "id": ")" + id + R"(", "saveKey": ")" + id + R"(", "template": "Building", "position": [)" +
               std::to_string(x) +
               R"(, 0, -30], "set": { "Building": { "_recipe": "Pickaxe Bench", "_nameBuilding": "Mill", "_icon": "Kitchen" },
            "UpgradableItem": { "_upgradeLevels": [ {}, {}, {}, {}, {} ] },
            "Panel:UpgradePanel": { "_UPType": "Greenhouse" )" +
               (extras.panel.empty() ? "" : ", " + extras.panel) + " }" +
               (extras.set.empty() ? "" : ", " + extras.set) +
               R"( },
            "components": [ { "TemplateSaveKeysContainer": {} } )" +
               (extras.components.empty() ? "" : ", " + extras.components) + R"( ], "children": [)" + extras.children +
               "] }";
    }
    SceneObject& Bind(const std::string& object)
    {
        SceneObject& added = game.Add(object);
        for (Building* mill : added.GetComponentsInChildren<Building>(SceneObject::Search::All)) mill->SetInfo(&Bag());
        game.Run(0.1);
        return added;
    }
    SceneObject& AddMill(const Extras& extras) { return Bind(Mill("mill", 0, extras)); }
    void Raise(const SceneObject& mill)
    {
        PanelOf(mill).DebugBuy();
        TimerOf(mill).FullSkip();
        game.Run(1);
    }
    void WalkAway()
    {
        PlayerRoot::Find()->SetPosition({0, 0, -38});
        game.Run(1.5);
    }
};

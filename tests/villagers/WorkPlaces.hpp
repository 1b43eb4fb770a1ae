/*
 * Puts together scene text in JSON for a water collector with its pump, a kitchen and a shop. Pile
 * and WorkPlace write the parts they share, and WaterWorks, Canteen and Stall fill these with
 * components and children of their own. Nothing is parsed here, so a lost comma or a wrong
 * reference does not show before the text is read. References such as "@house" or "@Tank" point to
 * ids written by these same functions, so an id and its uses must change together.
 */
#pragma once
#include <string>

// Water works, kitchen and shop that stand from the start, on the Square. Stone stands for water, wood for corn and
// planks for meals.

inline std::string Pile(const std::string& name, const std::string& item, const std::string& config, int x)
{
    // The name is also the id, so Pile("Tank", ...) is reached as "@Tank" and is saved under
    // ".Tank". The texts are pasted in unescaped and must hold no quote or backslash. Just x can
    // be chosen, as y is 0 and z is 2: piles of one place need different x values to stand side by
    // side.
    return R"({ "id": ")" + name + R"(", "name": ")" + name + R"(", "template": "Stockpile", "saveKey": ".)" + name +
           R"(", "position": [)" + std::to_string(x) + R"(, 0, 2], "set": { "ResourcesCargo": {
               "_cargoResourceType": ")" +
           item + R"(", "_config": ")" + config + R"(", "playerCanAddResources": false } } })";
}

/// With the id "place", a panel "Levels" and a queue. `components` and `children` are those of its kind.
inline std::string WorkPlace(const std::string& name, const std::string& position, const std::string& components,
                             const std::string& children)
{
    // Both `components` and `children` are pasted in behind a comma, so each needs at least one
    // object and must neither begin nor end with a comma. `position` is JSON too, such as "[9, 0,
    // 7]". The ids "house", "levels" and "thing" are fixed because the callers' components refer
    // to them. "thing" carries an Image, an AudioSource and a WaterFallFx at once, so one object
    // can fill fields of different kinds.
    return R"({ "id": "place", "name": ")" + name + R"(", "saveKey": ")" + name + R"(", "position": )" + position + R"(,
      "layer": "Place", "components": [
        { "TemplateSaveKeysContainer": {} }, { "SphereCollider": { "_isTrigger": true } }, { "UpgradableItem": {} }, )" +
           components + R"( ],
      "children": [
        { "id": "house", "template": "Building", "saveKey": ".house", "set": {
            "Building": { "_recipe": "Workshop", "_buildOnStart": true, "_isUpgradeItem": false, "onUpgradeOnceEvent": [] },
            "UpgradableItem": { "_upgradeLevels": [ {} ] }, "Panel:UpgradePanel": { "_UPType": "Kitchen" } } },
        { "id": "levels", "name": "Levels", "template": "Upgrade Panel", "saveKey": ".levels", "set": { "UpgradePanel": { "_UPType": "Kitchen" } } },
        { "id": "thing", "components": [ { "Image": {} }, { "AudioSource": {} }, { "WaterFallFx": {} } ] },
        { "name": "Queue", "template": "Queue", "position": [1.5, 0, -1.5] }, )" +
           children + "] }";
}

inline std::string WaterWorks()
{
    // Two offline modules are at work here: "@place" has the one for drinking, while the one that
    // pumps sits on "@plumber" and puts its Stone into the same Tank that the collector uses. The
    // plumber starts inactive, and his module has the condition WaterCollectorHasPlumber. The pump
    // is a building of its own with its own save key, and its handle needs the child Mark, since
    // "@handle/Mark" is a path to it.
    return WorkPlace("Collector", "[-11, 0, 3]", R"(
        { "DataContainer": { "_externalData": ["Water Data"] } },
        { "ModelRenderer": { "_model": "Cap", "_blendShapes": [[1, 2, 1]] } },
        { "WaterCollector": { "_recipe": "Water Collector Levels", "_config": "Water Collector Config", "_waterFilter": "@house",
            "_building": "@house", "_upgradePanel": "@levels", "_upgradeItem": "@place", "_waterShapeMesh": "@place",
            "_waterParent": "@thing", "_pumpsParent": "@place", "_waterFallFX": "@thing", "_waterCargo": "@Tank",
            "_capCargo": "@Drinks", "_pumpWaterOffline": "@plumber", "_drinkWaterOffline": "@place" } },
        { "OfflineEarningsModule": { "_config": "Drinks Sold" } })",
                     Pile("Tank", "Stone", "Collector Water", -2) + "," + Pile("Drinks", "Cap", "Collector Caps", 0) +
                         R"(,
        { "id": "plumber", "saveKey": ".plumber", "active": false, "components": [ { "OfflineEarningsModule": {
            "_config": "Pump Offline", "GenerateOffline": true, "_output": { "resource": "Stone", "cargo": "@Tank" },
            "_conditions": [ { "WaterCollectorHasPlumber": { "_waterCollector": "@place" } } ] } } ] },
        { "id": "pump", "name": "Pump", "template": "Building", "saveKey": ".pump", "position": [-2, 0, -2],
          "set": { "Building": { "_recipe": "Workshop", "_buildOnStart": true, "_isUpgradeItem": false, "onUpgradeOnceEvent": [] },
              "UpgradableItem": { "_upgradeLevels": [ {} ] }, "Panel:UpgradePanel": { "_UPType": "Kitchen" } },
          "components": [ { "AudioSource": {} }, { "WaterPump": { "_config": "Water Pump Config", "_fx": "@handle/Mark", "_UITimer": "@handle/Mark",
              "_fillTimer": "@thing", "_pipesParent": "@handle", "_workSlot": "@handle", "_offlineEarn": "@plumber", "_refillBelow": 20,
              "_startPouringSound": "@pump", "_waterSound": "@pump", "_hoseSound": "@pump", "_stopPouringSound": "@pump" } } ],
          "children": [ { "id": "handle", "name": "Handle", "template": "Spot", "children": [ { "name": "Mark" } ], "set": { "SmartActionObject": {
              "_tag": "WaterPump", "+_availableForActors": ["Player"], "_actionBehaviour": { "WorkAtPlaceCharacter": {
                  "WorkPlace": "@pump", "_animationKey": "Pump", "_exitWhenWorkComplete": true } } } } } ] })");
}

inline std::string Canteen()
{
    // The factory takes 3 Wood from Pantry for 1 Plank in Meals, so 9 Wood are enough for 3 meals.
    // The offline module names the same two piles, so both ways of cooking share one stock; it
    // also has the condition KitchenHasChef. Work at the stove is tied to "@place", where the
    // Kitchen component is.
    return WorkPlace("Canteen", "[9, 0, 7]", R"(
        { "Kitchen": { "_config": "Kitchen Config", "_recipe": "Kitchen Levels", "_building": "@house", "_upgradableItem": "@place",
            "_upgradePanel": "@levels", "_tools": "@thing", "_resourcesFactory": "@place", "_cornFactory": "@place", "_moneyCargo": "@Till",
            "_cookSlot": "@thing", "_cookSO": "@stove", "_cornToSoupOffline": "@place", "_soupToCoinsOffline": "@place" } },
        { "ResourcesFactory": { "_canCraft": false, "_needResourceInput": true,
            "_input": { "count": 3, "resource": "Wood", "cargo": "@Pantry", "movePoint": "@stove" },
            "_output": { "count": 1, "resource": "Plank", "cargo": "@Meals", "movePoint": "@stove" } } },
        { "OfflineEarningsModule": { "_config": "Kitchen Offline", "_useInput": true, "_input": { "resource": "Wood", "cargo": "@Pantry" },
            "_output": { "resource": "Plank", "cargo": "@Meals" }, "_conditions": [ { "KitchenHasChef": { "_kitchen": "@place" } } ] } })",
                     Pile("Pantry", "Wood", "Kitchen Corn", -2) + "," + Pile("Meals", "Plank", "Kitchen Meals", 0) +
                         "," + Pile("Till", "Cap", "Kitchen Caps", 2) + R"(,
        { "id": "stove", "name": "Stove", "template": "Spot", "position": [-1.5, 0, -1], "set": { "SmartActionObject": {
            "_tag": "Kitchen", "_availableForActors": ["Player"], "_actionBehaviour": { "WorkAtPlaceCharacter": {
                "WorkPlace": "@place", "_animationKey": "Cook", "_equips": ["Ladle"], "_exitWhenWorkComplete": true } } } } })");
}

inline std::string Stall()
{
    // The two piles are all the children it adds, one on each side of the middle at x -1 and 1.
    // Offline buying and the upgradable item both point to "@place", because both components sit
    // on that one object.
    return WorkPlace("Stall", "[9, 0, -4]", R"(
        { "Shop": { "_shopConfig": "Shop Config", "_recipe": "Kitchen Levels", "_capCargo": "@Takings", "_itemCargo": "@Goods",
            "_offlineBuy": "@place", "_building": "@house", "_upgradePanel": "@levels", "_upgradableItem": "@place" } },
        { "OfflineEarningsModule": { "_config": "Shop Sold" } })",
                     Pile("Goods", "Tomato", "Shop Goods", -1) + "," + Pile("Takings", "Cap", "Shop Caps", 1));
}

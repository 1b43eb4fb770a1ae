#pragma once
#include "engine/object/Describe.hpp"

/// The kind of a spot. The numbers look like flags, but a spot has exactly one kind. Saves hold the numbers.
enum class SmartObjectTag : int {
    Default = 0,
    Kitchen = 1,
    WaterPump = 2,
    Idle = 4,
    WorkbenchPickaxe = 8,
    WorkbenchVaccumTool = 16,
    StreetIdle = 32,
    BreakableCage = 64,
    PutOutFire = 128,
    FarmIdle = 256,
    KitchenIdle = 512,
    ShopSeller = 1024,
    Workshop = 2048,
    BikeWorkshop = 4096,
    FlamethrowerBench = 8192,
    RadioTower = 16384,
    SickbayTabel = 32768,
    SickbayBed = 65536,
    TraderShop = 131072,
    Lab = 262144,
    ATV = 524288,
    Bulldozer = 1048576,
    InteractableDoor = 2097152,
    TechStation = 4194304,
    SaveNPC = 8388608,
    BotanyTable = 16777216
};
ENUM_NAMES(SmartObjectTag, Default, Kitchen, WaterPump, Idle, WorkbenchPickaxe, WorkbenchVaccumTool, StreetIdle,
           BreakableCage, PutOutFire, FarmIdle, KitchenIdle, ShopSeller, Workshop, BikeWorkshop, FlamethrowerBench,
           RadioTower, SickbayTabel, SickbayBed, TraderShop, Lab, ATV, Bulldozer, InteractableDoor, TechStation,
           SaveNPC, BotanyTable)
using SmartObjectTags = std::vector<SmartObjectTag>;

/// Who wants to use a spot.
enum class SmartActionActorTag : int { Player, Villager_Boy, Villager_Girl };
ENUM_NAMES(SmartActionActorTag, Player, Villager_Boy, Villager_Girl)

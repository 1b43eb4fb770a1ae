#pragma once
#include "engine/data/Json.hpp"
#include "engine/object/Describe.hpp"
#include "engine/object/Routine.hpp"

class IInventory;

/// Reports events of the game to the publisher's analytics.
class CustomEventsService {
public:
    enum class RewardType : int { Screen, Use };
    enum class CurrencyType : int { Video, Vip, Gems };
    /// How the player has paid for a reward.
    struct CustomRewardData {
        std::string source; ///< names what offered the reward, such as an ad placement
        std::string currency;
        int count = 0, total = 0;
        DESCRIBED(CustomRewardData);
    };

    // The start of the game
    static void Initialize(); ///< call it once, when the first scene has loaded
    static void SendMigrationInfo();
    static void SendSaveDirectoryInfo();

    static void Track_Upgrade_Item(const std::string& name, int level);
    static void Track_Open_Building(const std::string& name);
    static void Track_Upgrade_Building(const std::string& name, int level);
    static void Track_Current_Npc_Count(int count);
    static void Track_Rescue_Npc();
    static void Track_Set_Expedition_Event(const std::string& name, int level);
    static void Track_Expedition_Start(const std::string& json);
    static void Track_Expedition_Enter(const std::string& name);
    static void Track_Expedition_Exit(const std::string& name);
    static void Track_Expedition_Complete(const std::string& json);

    /// Reports that the player sees the offer of a reward.
    static void ScreenCustomTrackRewardOffer(const std::string& rewardType, const std::string& adPlacement);
    /// Reports that the player has accepted the offer of a reward.
    static void UseCustomTrackRewardOffer(const std::string& rewardType, const CustomRewardData& rewardData);

    // What the player has, for reports on his progress
    /// {"ResourcesData":{"Wood":5},"HardValue":2,"HooverLevel":0,"PickaxeLevel":1,"FlamethrowerLevel":0}
    static std::string GetAllCustomDataJson();
    /// The amount of each item by its name, without equipment.
    static Json GetAllCurrentItem(const IInventory& inventory);

    // Events whose name the caller chooses
    static void TrackEvent(const std::string& name);
    static void TrackEvent(const std::string& name, int arg0);
    static void TrackEvent(const std::string& name, const std::string& arg0);
    static void TrackEvent(const std::string& name, const std::string& arg0, int arg1);
    static void TrackEvent(const std::string& name, const std::string& arg0, const std::string& arg1);

private:
    static Routine SendMigrationInfoOnceKnown();
};

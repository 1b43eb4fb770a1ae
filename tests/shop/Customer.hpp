#pragma once
#include "crafting/Crafter.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "kernel/services/EventBus.hpp"
#include "player/PlayerRoot.hpp"
#include "save/SaveServicePrefs.hpp"
#include "save/user/User.hpp"
#include "save/user/UserData.hpp"
#include "sdk/LocalSdk.hpp"
#include "sdk/LocalStore.hpp"
#include "shop/Shopper.hpp"

/// A player in the real valley, who spends and looks.
class Customer : public Crafter {
protected:
    Customer() { game.Run(0.2); }

    static int Gems() { return Shopper::Gems(); }
    static int Caps() { return User::GetData().GetMoneys(); }
    static void GiveGems(int count) { User::GetData().AddMoneys(count, MoneyType::HardCurrency, false, 0.0f); }

    using Builder::StandAt;
    void StandAt(float x, float z)
    {
        DiNodeExternal::Get<PlayerRoot>()->Owner().SetPosition({x, 0, z});
        game.Run(1.5);
    }
    /// As all that sells is told it. The story itself stays where it is.
    void CompleteQuest(int number)
    {
        SaveServicePrefs::SetInt("Global_event_level_id", number);
        DiNodeExternal::Get<EventBus>()->SignalInvoke("OnAnyQuestComplete");
        EventBus::SignalInvokeExternal("OnAnyQuestComplete");
        game.Run(0.2);
    }
    /// Only the wall clock goes on.
    void LetPass(double seconds)
    {
        game.engine->clock.utc += seconds;
        game.Run(0.1);
    }
};

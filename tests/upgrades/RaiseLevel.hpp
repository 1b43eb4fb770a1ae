/*
 * Buys one level of a panel and compares the "next" values of its info rows, read before the
 * purchase, with the "current" ones read after it. The order matters, since the purchase changes
 * what the rows call next.
 */
#pragma once
#include "support/Game.hpp"
#include "upgrades/panel/UpgradePanel.hpp"
#include "upgrades/slots/UP_UIAdditionalInfo.hpp"
#include "upgrades/timer/ProcessTimer.hpp"
#include "upgrades/timer/UP_Timer.hpp"
#include <gtest/gtest.h>

/// The panel's next level, for nothing and at once. What its card promises, such as "50 → 100", must then be there.
inline void RaiseLevel(Game& game, UpgradePanel& panel)
{
    using Info = IUP_AdditionalInfo::AdditionalInfo;
    // The formatted text wins if the row has one; otherwise the plain number is written.
    const auto read = [&](auto Info::* number, auto Info::* text) {
        std::string numbers;
        for (const auto* row : panel.Owner().GetComponentsInChildren<UP_UIAdditionalInfo>(SceneObject::Search::All)) {
            const Info& info = row->Info();
            numbers += (info.*text ? (info.*text)() : std::to_string((info.*number)())) + " ";
        }
        return numbers;
    };
    const int level = panel.CurrentLevel();
    const std::string promised = read(&Info::onGetNextValue, &Info::onGetNextValueFormated);
    panel.DebugBuy();
    panel.Up_Timer()->processTimer().FullSkip();
    // A failed ASSERT leaves only this function; the calling test goes on.
    ASSERT_TRUE(game.RunUntil([&] { return panel.CurrentLevel() > level; })) << panel.DebugName();
    EXPECT_EQ(read(&Info::onGetCurrentValue, &Info::onGetCurrentValueFormated), promised) << panel.DebugName();
}

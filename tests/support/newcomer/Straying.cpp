/*
 * Lets him do what no task asks for: dig sand, burn vines and buy an upgrade, the nearest of each
 * that he can reach, and shorten a wait by videos. A failure while burning or buying is swallowed,
 * one while digging is not.
 */
#include "engine/canvas/controls/Button.hpp"
#include "obstacles/sand/SandPlaneGameplay.hpp"
#include "obstacles/vacuum/Player_DiggingSand.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "support/newcomer/Looking.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// He may want what cannot be had yet, or run out of fuel.
template <class Deed> static void Indulge(Deed deed)
try {
    deed();
} catch (const std::runtime_error&) {
}

void Newcomer::Stray()
{
    // CanReach searches the navigation surface, so it is rebuilt before the filters below ask for
    // ways.
    LookAround();
    const auto canDig = [](const SandPlaneGameplay& patch) {
        return !patch.IsCleaned && CanReach(patch.Owner().GetPosition()) &&
               Scenes::Require<Player_DiggingSand>().HasRequiredTool(patch.ToolRequiredLevel);
    };
    const auto sells = [](const UpgradePanel& panel) {
        return !panel.IsMaxLevel() && !panel.LockActivate() && !panel.IsLocked() && !panel.IsProcessUpdate() &&
               CanReach(panel.Owner().GetPosition());
    };
    if (const auto* patch = FindNearest<SandPlaneGameplay>(Position(), INFINITY, canDig)) Dig(*patch);
    // Position is read anew for each search, since the deed before may have led him elsewhere.
    if (const auto* vines = FindNearest<VineGroup>(Position(), INFINITY, CanBurn)) Indulge([&] { Burn(*vines); });
    if (const auto* panel = FindNearest<UpgradePanel>(Position(), INFINITY, sells)) Indulge([&] { Buy(*panel); });
}

void Newcomer::SkipWait()
{
    constexpr int mostVideos = 5;
    _game.Run(1);
    if (const auto* skips = Shown<Button>("Open Skips")) Tap(*skips);
    // Each look allows 0.6 seconds for the button to appear; a look without one still counts.
    for (int video = 0; video < mostVideos; ++video) {
        _game.Run(0.6);
        if (const auto* skip = Shown<Button>("For Video")) Tap(*skip);
    }
    CloseWindows();
}

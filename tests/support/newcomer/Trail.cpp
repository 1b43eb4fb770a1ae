/*
 * Plays by the arrow's line alone: he walks to its end and then pays for, burns, rides or crafts
 * whatever is found there, until the line vanishes or leads elsewhere. What he owns and the
 * quest's texts are compared before and after, to tell progress from standing still. If no line
 * shows up in time, the hint takes over.
 */
#include "engine/canvas/controls/Button.hpp"
#include "engine/render/Line.hpp"
#include "engine/time/Time.hpp"
#include "expeditions/travel/ExpeditionEnterTrigger.hpp"
#include "items/inventory/CharacterInventory.hpp"
#include "kernel/services/DiNodeExternal.hpp"
#include "obstacles/vines/VineGroup.hpp"
#include "player/PlayerRoot.hpp"
#include "player/arrow/NavmeshArrow.hpp"
#include "quests/panel/UIQuestInfo.hpp"
#include "spots/SmartActionObject.hpp"
#include "support/newcomer/Looking.hpp"
#include "ui/UIManager.hpp"
#include "upgrades/panel/UpgradePanel.hpp"

/// From him to where it ends; empty while none is shown.
static std::vector<Vector3> FindTrail()
{
    const auto* const arrow = DiNodeExternal::TryGet<NavmeshArrow>();
    return arrow ? arrow->Require<Line>().GetPoints() : std::vector<Vector3>();
}

/// What he has, and how far his task is.
static std::vector<std::string> TakeStock()
{
    std::vector<std::string> stock = ShownTexts(UIManager::GetModule<UIQuestInfo>()->Owner());
    for (const auto& slot : PlayerRoot::FindPart<CharacterInventory>()->Collection().GetSlots())
        stock.push_back(slot->element->name + std::to_string(slot->amount));
    return stock;
}

void Newcomer::FollowTrail()
{
    constexpr double untilItShows = 5, patience = 40; // seconds
    AwaitCamera();
    CloseWindows();
    if (!_game.RunUntil([] { return !FindTrail().empty(); }, untilItShows)) return FollowHint();

    // Taken before the walk, so that what he picks up on the way counts as progress, too.
    const auto before = TakeStock();
    const float floor = Position().y;
    const Vector3 end = WalkAlongTrail();
    // An end that has shifted by up to 2 is still the same one; at 2.5 he is led on.
    const auto isLedOn = [end] { return FindTrail().empty() || Distance(FindTrail().back(), end) > 2; };
    // PayAt is the loop's last part, so it comes after three seconds of waiting and is skipped by
    // the break: if the trail moves on by itself, he pays nothing.
    for (const double latest = Time::Now() + patience; Time::Now() < latest; PayAt(end)) {
        _game.Run(3);
        if (isLedOn()) break;
    }
    const bool hasClimbed = std::abs(Position().y - floor) > 1;
    // It takes all three to fail: a trail still shown, a height changed by no more than 1, and an
    // unchanged stock.
    if (!FindTrail().empty() && !hasClimbed && TakeStock() == before) GiveUp("the trail has led him here in vain");
}

Vector3 Newcomer::WalkAlongTrail()
{
    constexpr double longestWay = 40; // seconds
    const double latest = Time::Now() + longestWay;
    Vector3 end = FindTrail().back();
    // The line begins at his own place and is read anew for each frame, so he steers for its
    // second point. If it vanishes, the last end seen is returned.
    for (auto trail = FindTrail(); trail.size() > 1 && Time::Now() < latest; trail = FindTrail()) {
        end = trail.back();
        if (FlatDistance(end, Position()) < 0.2f) break;
        Steer(trail[1]);
        _game.RunFrame();
    }
    _game.ReleaseStick();
    return end;
}

void Newcomer::PayAt(Vector3 place)
{
    // The order matters: vines within 8 or a way out within 2 end the visit before any button is
    // tried.
    if (const auto* vines = FindNearest<VineGroup>(place, 8, CanBurn)) return Burn(*vines);
    const auto leadsOut = [](const SmartActionObject& spot) {
        return spot.Owner().GetComponentInParent<ExpeditionEnterTrigger>();
    };
    if (const auto* spot = FindNearest<SmartActionObject>(place, 2, leadsOut)) return Ride(*spot);
    for (const char* button : {"Buy", "Claim"}) {
        const auto offers = [button](const UpgradePanel& panel) { return Shown<Button>(button, panel.Owner()); };
        if (const auto* panel = FindNearest<UpgradePanel>(place, 4, offers))
            Tap(*Shown<Button>(button, panel->Owner()));
    }
    if (Shown<Button>("CRAFT")) CraftFirst();
}

void Newcomer::CraftFirst()
{
    Press("CRAFT");
    const auto canPay = [](const Element* element) {
        const auto* const craft = element->Owner().name == "Craft" ? element->GetComponent<Button>() : nullptr;
        return craft && craft->IsInteractive();
    };
    const std::vector<Element*> shown = ShownElements();
    const auto offer = std::ranges::find_if(shown, canPay);
    // The first "Craft" button that can be pressed; if there is none, he may still take what was
    // finished earlier.
    if (offer != shown.end()) Tap(**offer);
    if (_game.RunUntil([] { return Shown<Button>("Take"); }, 30)) Press("Take");
    CloseWindows();
}

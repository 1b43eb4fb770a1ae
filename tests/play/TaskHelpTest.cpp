/*
 * Plays tasks as someone would who goes by the game's help alone, and checks that the trail, the
 * hint and the shown price agree about the place. PlayWithHelp is the loop behind the first two
 * tests: it waits for an open condition, notes where the trail ends, taps the hint, checks arrow
 * and price, then forces the condition and looks again. Whether the arrow is visible is worked out
 * by testing lines from the camera against the triangles of other models. The remaining tests put
 * the player or his goods in a chosen state and compare the end of the trail with a known place.
 */
#include "engine/render/Camera.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/models/Model.hpp"
#include "kernel/space/Flat.hpp"
#include "play/Chapter.hpp"
#include "quests/search/Player_FindResources.hpp"
#include "support/ExpeditionLevels.hpp"

/// What a task tells and shows to who does not know the way.
class TaskHelp : public Chapter {
protected:
    /// Looks at the open task, then completes its first condition, and so on until it is passed.
    void PlayWithHelp()
    {
        // A copy, because Step() can already be the next task when this one passes; a changed name
        // then counts as passed just as IsDone does.
        const std::string name = Step().Owner().name;
        const auto isPassed = [&] { return Step().IsDone() || Step().Owner().name != name; };
        for (;;) {
            game.RunUntil([&] { return isPassed() || Newcomer::HasTask(); });
            // isPassed goes first: once the step has changed, FindOpenCondition would return a
            // condition of the following task.
            Condition* const open = isPassed() ? nullptr : FindOpenCondition();
            if (!open || open->GetType().name == "IsActiveSceneObject") return; // that is the end of a film
            ASSERT_TRUE(HasTrail());
            // Taken before the hint and kept by value, as the trail may be redrawn during the
            // three runs that lie between here and the price check.
            const Vector3 end = Trail().GetPoints().back();
            game.Run(2);
            // A task can pass by itself while the game runs, and a tap now would ask for the hint
            // of another one.
            if (isPassed()) return;
            Tap("Hint");
            game.Run(1.5);
            EXPECT_TRUE(IsArrowSeen());
            game.Run(2.5);
            EXPECT_TRUE(NamesPriceOf(end));
            // Completes this one condition only, so the next round finds the next one that is
            // still open, or sees that the task has passed.
            open->ForceCompleteCondition();
            game.Run(3);
            // The next round must start with the camera back at the player, since the arrow is
            // judged from where the camera stands.
            game.RunUntil([] { return !PlayerCameraPoint::IsCameraAway(); });
        }
    }
    /// How far from the end of the trail the camera looks as he asks for the hint.
    float FindGapBetweenTrailAndHint()
    {
        // A value-returning function cannot use ASSERT_TRUE, so a missing trail becomes a distance
        // that fails the callers' EXPECT_LT.
        if (!HasTrail()) return INFINITY;
        const Vector3 end = Trail().GetPoints().back();
        const SceneObject& eye = Camera::Main()->Owner();
        // The camera's place relative to the player, before the hint moves it. Taking it off the
        // moved camera gives the point that is now in the player's place in the picture: with the
        // player at (8, 0, -32) and the camera at (8, 10, -42) the offset is (0, 10, -10), so a
        // camera at (20, 10, -30) shows (20, 0, -20).
        const Vector3 offset = eye.GetPosition() - Newcomer::Position();
        Tap("Hint");
        game.Run(1.5);
        const Vector3 shown = eye.GetPosition() - offset;
        game.Run(3);
        return Flat(shown - end).Length();
    }
    // The first condition in list order that is not done, or null when all are. PlayWithHelp takes
    // null as the end; the sawmill test uses the result unchecked and so needs an open condition.
    static Condition* FindOpenCondition()
    {
        const auto conditions = Step().conditionArray().GetConditions();
        const auto open = std::ranges::find_if_not(conditions, &Condition::IsDone);
        return open == conditions.end() ? nullptr : *open;
    }

    static const Line& Trail() { return DiNodeExternal::Get<NavmeshArrow>()->Require<Line>(); }
    // Not a plain query: it runs the game until the trail is enabled and has a point, for at most
    // longestFilm. After true the callers may take GetPoints().back(), which an empty list would
    // not allow.
    bool HasTrail()
    {
        constexpr double longestFilm = 20;
        return game.RunUntil([] { return Trail().IsEnabled() && !Trail().GetPoints().empty(); }, longestFilm);
    }
    /// What a card at the end of the trail asks for stands below the task.
    static bool NamesPriceOf(Vector3 end)
    {
        // A panel counts only if it can be bought from now and stands less than 2 from the trail's
        // end.
        const auto sells = [end](const UpgradePanel* panel) {
            return panel->IsInit() && !panel->IsMaxLevel() && !panel->LockActivate() &&
                   Distance(panel->Owner().GetPosition(), end) < 2;
        };
        // The price is demanded only where something is sold. A trail that ends at a tree, with no
        // such panel near, passes without any slots on the screen.
        return Shown<Element>("Slots") || std::ranges::none_of(Scenes::FindComponents<UpgradePanel>(), sells);
    }

    /// More than half of the hint's arrow.
    static bool IsArrowSeen()
    {
        const auto isSeen = [](const ModelRenderer* arrow) {
            if (!arrow->IsSeen() || !IsArrow(*arrow)) return false;
            const Bounds& bounds = arrow->GetBounds();
            // Three columns, at -0.6, 0 and 0.6 of the box's x extent, follow the camera's right;
            // three rows lie at -0.3, 0.3 and 0.8 of its y extent. That makes nine points, of
            // which five are more than half.
            const Vector3 aside = Camera::Main()->Owner().Right() * bounds.extents.x * 0.6f;
            int seenPoints = 0;
            for (const float height : {-0.3f, 0.3f, 0.8f})
                for (const float side : {-1, 0, 1})
                    seenPoints += !IsCovered(bounds.center + aside * side + Vector3::up * bounds.extents.y * height);
            return seenPoints >= 5;
        };
        return std::ranges::any_of(Scenes::FindComponents<ModelRenderer>(), isSeen);
    }
    static bool IsArrow(const ModelRenderer& thing)
    {
        return thing.GetModel() && thing.GetModel()->name == "Hint Arrow";
    }
    static bool IsCovered(Vector3 point)
    {
        const Vector3 eye = Camera::Main()->Owner().GetPosition(), way = point - eye;
        const auto isNear = [&](const Bounds& bounds) {
            // How far along the line from eye to point the box's centre lies, held between the two
            // ends. For a line from (0, 0, 0) to (0, 0, 10) and a centre at (1, 0, 5) it is 50 /
            // 100 = 0.5, and the centre is 1 away from the line.
            const float share = Clamp01(Dot(bounds.center - eye, way) / Dot(way, way));
            return Distance(bounds.center, eye + way * share) < bounds.extents.Length();
        };
        return std::ranges::any_of(Scenes::FindComponents<ModelRenderer>(), [&](const ModelRenderer* thing) {
            // Things faded to an alpha of 0.5 or less do not count as cover.
            const bool isThere = thing->IsSeen() && thing->GetModel() && thing->material.GetFloat("_Alpha") > 0.5f;
            // The cheap tests come first, because Crosses walks through the triangles of the whole
            // mesh. The arrow is left out, or it would cover itself. Both ends go into the thing's
            // local space, where the mesh's vertices are given.
            return isThere && !IsArrow(*thing) && isNear(thing->GetBounds()) &&
                   Crosses(thing->Owner().ToLocal(eye), thing->Owner().ToLocal(point), thing->GetModel()->GetMesh());
        });
    }
    static bool Crosses(Vector3 from, Vector3 to, const Mesh& mesh)
    {
        // Solves for the crossing of the line with each triangle, written as corner + a * alongA +
        // b * alongB. With a = (1, 0, 0), b = (0, 1, 0), the corner at 0 and a line from (0.25,
        // 0.25, -1) to (0.25, 0.25, 1), size is -2, alongA and alongB are 0.25 and share is 0.5: a
        // hit.
        const Vector3 way = to - from;
        for (std::size_t i = 0; i < mesh.indices.size(); i += 3) {
            const Vector3 corner = mesh.vertices[mesh.indices[i]].position;
            const Vector3 a = mesh.vertices[mesh.indices[i + 1]].position - corner;
            const Vector3 b = mesh.vertices[mesh.indices[i + 2]].position - corner;
            const Vector3 start = from - corner, aside = Cross(way, b), above = Cross(start, a);
            // The sign of size is not tested, so both faces of a triangle block the view. For a
            // line parallel to the triangle size is 0, the quotients become infinite or NaN, and
            // the comparisons below reject them.
            const float size = Dot(a, aside), alongA = Dot(start, aside) / size, alongB = Dot(way, above) / size;
            const float share = Dot(b, above) / size;
            if (alongA >= 0 && alongB >= 0 && alongA + alongB <= 1 && share > 0 && share < 1) return true;
        }
        return false;
    }
};

TEST_F(TaskHelp, EachTaskNamesItsPriceLeadsThereAndMarksThePlace)
{
    // Goes by index and fetches the sequence anew in each round, so that no reference into it has
    // to outlive the restart.
    for (int i = 0; i < int(Scenes::Require<ValidatorsSequence>().validators().size()); ++i) {
        const std::string step = Scenes::Require<ValidatorsSequence>().validators()[i]->Owner().name;
        SCOPED_TRACE(step);
        SkipTo(step);
        game.Restart();
        PlayWithHelp();
    }
}

TEST_F(TaskHelp, SoDoesEachTaskOnATrip)
{
    const std::pair<const char*, const char*> levels[] = {{"Loneranch", "0"},     {"Loneranch", "1"},
                                                          {"Loneranch", "Wagon"}, {"Harrowton", "0"},
                                                          {"Harrowton", "1"},     {"Harrowton", "HT7"}};
    game.PassSteps();
    for (const auto& [place, level] : levels) {
        OpenLevel(game, place, level);
        game.Run(0.2); // until the quests that its pieces bring begin
        for (const auto& step : Scenes::Require<ValidatorsSequence>().validators()) {
            SCOPED_TRACE(std::string(place) + " " + level + ": " + step->Owner().name);
            // Nothing is skipped on a trip: each step has to become the current one by itself
            // after PlayWithHelp has completed the one before.
            ASSERT_TRUE(game.RunUntil([&] { return &Step() == step.Get(); }));
            PlayWithHelp();
        }
    }
}

TEST_F(TaskHelp, WhoOnlyFollowsTheTrailFellsTheTreesThatHeNeedsAndBuildsTheBridge)
{
    SkipTo("Footbridge");
    GivePriceOf(Place("Footbridge"));
    // Takes 15 logs out of the price just given, so that the bridge cannot be paid for until he
    // has fetched more.
    Bag().Remove(&Assets::Require<InventoryElement>("Wood"), 15, "");
    const auto isBuilt = [] { return Step().IsDone() || Step().Owner().name != "Footbridge"; };
    // At most six walks, each to wherever the trail ends at that moment; the pause after a walk
    // leaves time to fell or to pay.
    for (int legs = 0; legs < 6 && !isBuilt(); ++legs) {
        ASSERT_TRUE(HasTrail());
        newcomer.WalkTo(Trail().GetPoints().back(), 0.4f);
        game.Run(4);
    }
    EXPECT_TRUE(isBuilt());
}

TEST_F(TaskHelp, WhileHePaysInTheLastLogsTheTrailStaysAtTheBridge)
{
    SkipTo("Footbridge");
    game.Restart(); // or earlier sites take some of them
    GivePriceOf(Place("Footbridge"));
    ASSERT_TRUE(HasTrail());
    game.Run(1);
    const Vector3 bridge = Trail().GetPoints().back();
    newcomer.WalkTo(bridge, 0.4f);
    game.frameLength = 0.1; // some logs are on their way in each picture
    const auto leadsAway = [&] { return Trail().IsEnabled() && Distance(Trail().GetPoints().back(), bridge) > 2; };
    // Ends at whichever comes first. If the trail strays from the bridge, the run stops with the
    // step still open and the expectation below fails.
    game.RunUntil([&] { return Step().IsDone() || leadsAway(); });
    EXPECT_TRUE(Step().IsDone());
}

TEST_F(TaskHelp, TheTrailLeadsToATreeForTheLogsThatTheSawmillWants)
{
    SkipTo("Sawmill");
    game.RunUntil([] { return Newcomer::HasTask(); });
    FindOpenCondition()->ForceCompleteCondition(); // the sawmill stands
    // Without logs the trail has to end away from the pile; the eight given further down must
    // bring it back there.
    Bag().RemoveAllByName("Wood");
    const Vector3 pile = Place("Sawmill/Machine/Sawmill In").GetPosition();
    PlayerRoot::Find()->SetPosition(pile + Vector3{-4, 0, -2}); // out of reach of all trees
    game.Run(2);
    ASSERT_TRUE(HasTrail());
    EXPECT_GT(Distance(Trail().GetPoints().back(), pile), 2);
    Give("Wood", 8);
    game.Run(2);
    EXPECT_LT(Distance(Trail().GetPoints().back(), pile), 2);
}

TEST_F(TaskHelp, TheTrailLeadsToTheLogsForAFirstAidKitAndWithThemToTheTableThatMakesOne)
{
    SkipTo("Heal Vera");
    PlayerRoot::Find()->SetPosition(Place("Sickbay Table").GetPosition());
    // Asked while he stands at the table, so the tree is the game's own choice and not one that
    // the test has fixed.
    const Vector3 tree = DiNodeExternal::Get<Player_FindResources>()
                             ->FindSource(&Assets::Require<CommonItem>("Wood"), false)
                             ->GetPosition();
    PlayerRoot::Find()->SetPosition(tree + Vector3{0, 0, -2});
    game.Run(2);
    ASSERT_TRUE(HasTrail());
    EXPECT_LT(Distance(Trail().GetPoints().back(), tree), 3);
    GivePriceOf(Place("Sickbay Table/Panel"));
    game.Run(2);
    EXPECT_LT(Distance(Trail().GetPoints().back(), Place("Sickbay Table").GetPosition()), 3);
}

TEST_F(TaskHelp, TheHintShowsTheOneOfSeveralToWhichTheTrailLeads)
{
    SkipTo("Dead Trees");
    PlayerRoot::Find()->SetPosition({8, 0, -32});
    game.Run(2);
    EXPECT_LT(FindGapBetweenTrailAndHint(), 2);
    SkipTo("Light The Road");
    // With the price of all four in his bag, the trail and the hint each have several lanterns to
    // choose from and must settle on the same one.
    for (const char* lantern : {"Lantern 1", "Lantern 2", "Lantern 3", "Lantern 4"}) GivePriceOf(Place(lantern));
    PlayerRoot::Find()->SetPosition({5, 0, 4});
    game.Run(2);
    EXPECT_LT(FindGapBetweenTrailAndHint(), 2);
}

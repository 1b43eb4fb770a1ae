/*
 * Moves a group of objects from far away into view and logs, with frame numbers, what its parts
 * are told. The log shows both that changes are noticed and that nothing is repeated in the frames
 * between.
 */
#include "spare/kernel/culling/CullGroups.hpp"
#include "support/Game.hpp"
#include <gtest/gtest.h>

TEST(Culling, GroupsHearOnceThatTheyLeaveTheViewAndOnceThatTheyAreBack)
{
    Game game;
    game.Run(1);
    // Just as far away, but with no ObjectCulling above it, so nothing switches it off.
    const SceneObject& unwatched = game.Add(R"({ "position": [500, 0, 0], "components": [ { "CullGroup": {} } ] })");
    SceneObject& all = game.Add(R"({ "position": [500, 0, -34], "components": [ { "ObjectCulling": {} } ], "children": [
        { "name": "teller", "components": [ { "CullActionGroup": { "_size": [1, 1, 1] } } ] },
        { "name": "box", "components": [ { "CullGroup": { "_size": [1, 1, 1] } } ] },
        { "name": "tree", "components": [ { "RendererCullGroup": {} }, { "ModelRenderer": { "_model": "Player" } } ] } ] })");
    auto& teller = all.RequireInChildren<CullActionGroup>();
    std::string told;
    int frame = 0;
    for (Event<bool>* event : std::initializer_list<Event<bool>*>{&teller.OnCullEngineEvent,
                                                                  &teller.OnCullInverseEngineEvent, &teller.OnCull})
        event->Add(&teller, [&](bool value) { told += std::to_string(frame) + (value ? "t " : "f "); });

    for (frame = 1; frame <= 9; ++frame) {
        game.RunFrame(1 / 16.0);
        EXPECT_EQ(all.RequireChild("box").IsActive(), frame >= 7);
        // The move comes after the check of frame 4, and the group answers to it in frame 7, not
        // at once.
        if (frame == 4) all.SetPosition({0, 0, -34});
    }
    // True means culled, and the inverse event carries the opposite value, so each change logs
    // three entries in a fixed order.
    EXPECT_EQ(told, "1t 1f 1t 7f 7t 7f ");
    EXPECT_FALSE(all.RequireChild("tree").IsActive()) << "its box stays where it woke";
    EXPECT_TRUE(unwatched.IsActive());
}

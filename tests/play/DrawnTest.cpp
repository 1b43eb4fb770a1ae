/*
 * Judges by pictures whether something is really drawn. A photo is taken before and after a change
 * with no game time between them, and the pixels that differ are counted. To measure one class of
 * visuals, they are switched off for the second photo and on again afterwards. The tests bring the
 * player to a place where the effect should show and compare the count with a small threshold.
 */
#include "buildings/water/WaterCollector.hpp"
#include "engine/physics/BoxCollider.hpp"
#include "engine/platform/Files.hpp"
#include "engine/platform/Screen.hpp"
#include "engine/platform/Window.hpp"
#include "engine/render/Camera.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "engine/render/Photo.hpp"
#include "engine/render/Renderer.hpp"
#include "items/equipment/EquipmentItemSlot.hpp"
#include "kernel/space/CameraExtensions.hpp"
#include "obstacles/Valley.hpp"
#include "obstacles/vines/VineGroup.hpp"

/// What is drawn in a way of its own, and only while he plays.
class Drawn : public Valley {
protected:
    static constexpr int few = 30; ///< pixels of a small picture; of what is not drawn, there is none

    /// In a picture of the same moment before and after.
    static int CountChangedPixels(const std::function<void()>& change)
    {
        // The window and the renderer live until the function returns, as both photos need them.
        const Window window(Window::Kind::Headless, "Drawn", Screen::Size());
        const Renderer renderer;
        const auto look = [] { return Photo::Take(*Camera::Main(), 320, 180)->pixels; };
        const std::vector<std::uint8_t> before = look();
        change();
        const std::vector<std::uint8_t> after = look();
        constexpr int noticeable = 12; // of 255
        int count = 0;
        // Steps from pixel to pixel and compares the first byte of each. A change from 200 to 188
        // is 12 and does not count, while one to 187 does. The bytes are widened to int before the
        // subtraction, so the difference can be negative.
        for (std::size_t red = 0; red < before.size(); red += Photo::channels)
            count += std::abs(before[red] - after[red]) > noticeable;
        return count;
    }
    /// Those that show what visuals of this class draw now.
    static int CountPixelsOf(std::string_view type)
    {
        std::vector<Visual*> visuals = Scenes::FindComponents<Visual>();
        // Visuals that are not live are dropped, so that switching the rest on again at the end
        // enables none of them by mistake.
        std::erase_if(visuals,
                      [&](const Visual* visual) { return !visual->IsLive() || visual->GetType().name != type; });
        const auto show = [&](bool areShown) {
            for (Visual* visual : visuals) visual->SetEnabled(areShown);
        };
        const int count = CountChangedPixels([&] { show(false); });
        show(true);
        return count;
    }
};

TEST_F(Drawn, HisPickaxeLeavesATrail)
{
    const SceneObject& trees = Scenes::RequireObject("Camp Trees");
    newcomer.WalkTo(trees.RequireInChildren<ExtractableResource>().Owner().GetPosition(), 1.9f);
    bool isSeen = false;
    // Ten looks at most, as the trail need not be there at a given moment; the first look that
    // finds it ends the loop.
    for (int look = 0; look < 10 && !isSeen; ++look) {
        game.Run(0.2); // falls on every phase of a swing
        isSeen = CountPixelsOf("Trail") > few;
    }
    EXPECT_TRUE(isSeen);
}

TEST_F(Drawn, VinesStandInHisWayAndLeaveStumps)
{
    PutAt({-15, 0, 2});
    game.Run(2);
    const int vines = CountPixelsOf("VineDrawMesh");
    EXPECT_GT(vines, few);
    const SceneObject& fire = game.Add(
        R"({ "position": [-19, 0, 2], "components": [ { "BoxCollider": { "_isTrigger": true, "_size": [4, 1, 6] } } ] })");
    Place("Lane Vines")
        .RequireInChildren<VineGroup>()
        .TakeDamage(1000, fire.Require<BoxCollider>(), VineGroup::noCap, true);
    const int stumps = CountPixelsOf("VineDrawMesh");
    EXPECT_GT(stumps, few);
    // Something must remain, but much less than before: with 400 pixels of vines, 31 to 199 of
    // stumps pass.
    EXPECT_LT(stumps, vines / 2);
}

TEST_F(Drawn, TheSandFliesIntoHisVacuumGun)
{
    game.Run(1);
    Bag().Add(MakeOwned<EquipmentItemSlot>(&Assets::Require<EquipmentItem>("Hoover")));
    PutAt({16.8f, 0, 1.2f});
    // Gives how far a camera axis points along the world's x. Used for both axes, this makes a
    // stick that leads east however the camera is turned: if it looks east, forward gives 1 and
    // right gives 0, so the stick is pushed straight up.
    const auto east = [](Vector3 axis) { return CameraExtensions::ApplyCameraRotation(*Camera::Main(), axis).x; };
    game.HoldStick({east(Vector3::right), east(Vector3::forward)});
    game.Run(3);
    EXPECT_GT(CountPixelsOf("MudFlow"), few);
}

TEST_F(Drawn, TheWaterRisesInItsTank)
{
    game.Start(Files::Read("tests/migrations/kitchen-0.2.json"));
    auto& collector = Place("Water Collector").Require<WaterCollector>();
    PutAt(collector.Owner().GetPosition() + Vector3{3, 0, -6});
    game.Run(1);
    collector.AddWaterCount(25);
    game.Run(4);
    auto& water = collector.Owner().RequireChild("Service/Water").Require<ModelRenderer>();
    // Sets the blend shape to zero as the change. If the water had not risen, its weight would be
    // zero already and the two pictures would be alike.
    EXPECT_GT(CountChangedPixels([&] { water.SetBlendShapeWeight(0, 0); }), few);
}

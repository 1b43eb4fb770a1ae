#include "engine/data/Layers.hpp"
#include "engine/render/ModelRenderer.hpp"
#include "spare/OverTheValley.hpp"
#include "spare/ui/previews/OutlinePreview.hpp"
#include "spare/ui/previews/PreviewsHandler.hpp"
#include <gtest/gtest.h>

using Previews = OverTheValley;

namespace {
// Serves one model as preview and as template. It keeps a reference, so the model must outlive the
// skin; here the game has been given the object.
class TestSkin final : public Object, public ISkin {
public:
    TestSkin(ISkinType type, const SceneObject& model) : _type(type), _model(model) {}
    ISkinType GetSkinType() const override { return _type; }
    void UnlockSkin(bool) override {}
    std::string GetName() const override { return _model.name; }
    Sprite* GetIcon() const override { return nullptr; }
    Sprite* GetProgressIcon() const override { return nullptr; }
    SceneObject& InstantiatePreview() const override { return _model.Copy(); }
    const SceneObject* GetPreview() const override { return &_model; }
    const SceneObject* GetTemplate() const override { return &_model; }

private:
    ISkinType _type;
    const SceneObject& _model;
};
}

TEST_F(Previews, APreviewShowsOneItemOrOneCharacterWithOnePieceOfWearInEachSlot)
{
    const TestSkin item(
        ISkinType::item,
        game.Add(
            R"({ "children": [ { "scale": [0.5, 0.5, 0.5], "components": [ { "ModelRenderer": { "_model": "Pickaxe" } } ] } ] })"));
    const TestSkin character(ISkinType::character, game.Add(R"({ "components": [
        { "ModelRenderer": { "_model": "Player", "_groundShade": "None" } }, { "OutlinePreview": { "_fillColor": "#4E342C", "_outlineColor": "#1F8CF0" } } ] })"));
    const TestSkin wear(ISkinType::wear, game.Add(R"({ "components": [
        { "ModelRenderer": { "_model": "Player" } }, { "Equipmentizer": {} }, { "SkinnedWearPreview": {} } ] })"));
    auto& previews = Make<PreviewsHandler>("Skin Preview");
    // Bound by reference, so that both lists show the later changes on the stage.
    const auto &items = previews.Owner().RequireChild("Stage/Models/Item").GetChildren(),
               &worn = previews.Owner().RequireChild("Stage/Models/Wear").GetChildren();
    // There is nobody yet to put the wear on, and a character is no item, so neither call may show
    // anything.
    previews.SetWearPreview(&wear, 0);
    previews.SetItemPreview(&character);
    EXPECT_EQ(game.CountLogged("Set Preview Wear Target"), 1);
    EXPECT_FALSE(previews.previewShowed);

    previews.SetItemPreview(&item);
    previews.ShowPreviewAnimation(ISkinType::item);
    previews.RunIdlePreviewAnimation(ISkinType::item);
    game.Run(0.3);
    // Showing again and tapping every 0.1 s makes animations overlap. Each must start from the
    // resting pose and not from the current one, or the scale and the tilt would add up and not
    // return to 1 and to none.
    previews.ShowPreviewAnimation(ISkinType::item);
    for (int tap = 0; tap < 5; ++tap) {
        previews.SelectPreviewAnimation(ISkinType::item);
        game.Run(0.1);
    }
    game.Run(1.2);
    EXPECT_EQ(items.at(0)->GetLocalScale().x, 440);
    EXPECT_NEAR(items.at(0)->GetParent()->GetLocalScale().x, 1, 1e-3f) << "as large as before he chose it";
    EXPECT_LT(Angle(items.at(0)->GetChildren()[0]->GetLocalRotation(), {}), 0.1f) << "and as straight";
    // The layer has to reach the nested model as well, not just the root of the copy.
    EXPECT_EQ(items.at(0)->GetChildren()[0]->layer, Layers::Find("UI"));

    previews.SetCharacterPreview(&character);
    previews.ShowPreviewAnimation(ISkinType::character);
    game.Run(0.2);
    // Hiding comes 0.2 s into the appearance, and that motion must not bring the holder back
    // afterwards.
    previews.HidePreviewAnimation();
    game.Run(1);
    const SceneObject& holder = *worn.at(0)->GetParent();
    EXPECT_EQ(holder.GetLocalScale().x, 0) << "also while it still comes";
    previews.ShowPreviewAnimation(ISkinType::character);
    game.Run(0.2);
    previews.SelectPreviewAnimation(ISkinType::character);
    game.Run(1);
    // The visible size is the product of both scales, so the holder must be back at its full size
    // after being hidden and chosen.
    EXPECT_NEAR(holder.GetLocalScale().x * worn[0]->GetLocalScale().x, 125, 0.1f);
    auto& body = worn.at(0)->Require<ModelRenderer>();
    for (const bool isOutlined : {true, false}) {
        body.Require<OutlinePreview>().SetOutline(isOutlined);
        EXPECT_EQ(body.material.GetFloat("_Lerp"), isOutlined);
    }
    // Wear for slot 0 is put on twice, and the later piece replaces the earlier. That leaves three
    // objects: the character and one piece for each of the two slots.
    for (const int slot : {0, 1, 0}) previews.SetWearPreview(&wear, slot);
    EXPECT_TRUE(items.empty());
    ASSERT_EQ(worn.size(), 3u);
    // Both return the same joint, so the wear moves with the character's own skeleton.
    EXPECT_EQ(worn[2]->Require<ModelRenderer>().GetJoint("Head"), body.GetJoint("Head"));
    previews.ClearPreview();
    EXPECT_TRUE(worn.empty());
}

TEST_F(Previews, TheScenesOwnFigureStepsAsideForACharacterAndComesBack)
{
    const TestSkin character(ISkinType::character,
                             game.Add(R"({ "components": [ { "ModelRenderer": { "_model": "Player" } } ] })"));
    const TestSkin wear(ISkinType::wear, game.Add(R"({ "components": [
        { "ModelRenderer": { "_model": "Player" } }, { "Equipmentizer": {} }, { "SkinnedWearPreview": {} } ] })"));
    // The window is given its own figure as the target for wear, so wear can be shown before a
    // character is set.
    SceneObject& window = Put(game.Add(R"({ "template": "Skin Preview", "set": {
        "PreviewsHandler": { "previewWearTarget": "@figure" },
        "Stage/Models/Wear:SceneObject": { "children": [ { "id": "figure", "name": "Figure", "rotation": [0, 180, 0], "scale": [100, 100, 100],
            "components": [ { "ModelRenderer": { "_model": "Player" } } ] } ] } } })"));
    auto& previews = window.Require<PreviewsHandler>();
    const auto& figures = window.RequireChild("Stage/Models/Wear").GetChildren();
    const auto headOf = [&](int figure) { return figures.at(figure)->Require<ModelRenderer>().GetJoint("Head"); };
    // The second visit proves that ClearPreview leaves no trace: the figure is active again and
    // takes the wear on its joints. The figure stays first in the list while a character replaces
    // it, so index 1 and 2 are the character and the wear, which share one head.
    for (int visit = 0; visit < 2; ++visit) {
        previews.SetWearPreview(&wear, 0);
        EXPECT_TRUE(figures[0]->IsActiveInHierarchy());
        EXPECT_EQ(headOf(1), headOf(0));
        previews.SetCharacterPreview(&character);
        EXPECT_FALSE(figures[0]->IsActive());
        EXPECT_EQ(headOf(1), headOf(2)) << "who comes wears what was chosen";
        previews.ClearPreview();
        EXPECT_EQ(figures.size(), 1u);
    }
}

/*
 * Builds models from small JSON texts and checks the meshes that come out: volume, vertex counts,
 * joints, colours, shades and error messages. A test writes its models as files into the fixture's
 * content and then asks Assets for them by name, so reading, including and mesh building are tried
 * in one go. Models refer to palette colours and to each other by name, which is why a test writes
 * all its files before it uses the first model. The last test leaves the fixture and walks through
 * the models of the game.
 */
#include "engine/render/models/Model.hpp"
#include "engine/data/Assets.hpp"
#include "engine/data/ContentFile.hpp"
#include "engine/data/ContentReader.hpp"
#include "engine/data/TestContent.hpp"
#include "engine/render/models/FixedRandom.hpp"
#include <gtest/gtest.h>

namespace {

class ModelTest : public testing::Test {
protected:
    TestContent content;

    ModelTest()
    {
        content.Write("models/palette.json", R"([ { "PaletteColor": { "color": "#FF0000" }, "name": "Red" },
                                                  { "PaletteColor": { "color": "#00FF00" }, "name": "Green" },
                                                  { "PaletteColor": { "color": "#0000FF" }, "name": "Blue" } ])");
    }
    void Write(const std::string& name, const std::string& members)
    {
        content.Write("models/" + name + ".json", "[ { \"Model\": {" + members + "}, \"name\": \"" + name + "\" } ]");
    }
    // Each call writes to the same file, so a test has one such model, and error messages call it
    // Thing.
    const Model& Make(const std::string& members)
    {
        Write("Thing", members);
        return Assets::Require<Model>("Thing");
    }
};

/// Positive when all triangles face outwards; exact when they leave no hole.
float VolumeOf(const Mesh& mesh)
{
    // Each triangle adds the signed volume of the tetrahedron it forms with the origin, a · (b ×
    // c) / 6. Triangles whose outer side looks towards the origin subtract, so the sum is the
    // enclosed volume wherever the shape stands.
    float volume = 0;
    const auto at = [&](std::size_t i) { return mesh.vertices[mesh.indices[i]].position; };
    for (std::size_t i = 0; i < mesh.indices.size(); i += 3) volume += Dot(at(i), Cross(at(i + 1), at(i + 2))) / 6;
    return volume;
}

TEST_F(ModelTest, ShapesAreClosedAndFaceOutwards)
{
    struct Case {
        std::string part;
        float volume, tolerance; ///< soft edges take a little away
    };
    const float pi = std::numbers::pi_v<float>;
    // Tapering to nothing leaves a pyramid, 1 / 3. The beam is √(3² + 4²) = 5 long, hence 5 × 0.5
    // × 1 = 2.5. The cone holds π × 1² × 3 / 3 = π and the smooth ball 4 / 3 × π × 1 × 2 × 3 = 8π.
    // Both outlines are the same L, (2 × 2 - 1) × 2 = 6, listed once clockwise and once the other
    // way, since either order has to face outwards.
    const Case cases[] = {
        {R"("Box": { "size": [1, 2, 3], "bevel": 0 })", 6, 0.001f},
        {R"("Box": { "size": [1, 2, 3], "position": [5, 1, 2], "rotation": [20, 50, 80] })", 6, 0.05f},
        {R"("Box": { "size": [1, 1, 1], "taper": [0, 0], "bevel": 0 })", 1.0f / 3, 0.001f},
        {R"("Beam": { "from": [1, 1, 1], "to": [1, 4, 5], "width": 0.5, "height": 1, "bevel": 0 })", 2.5f, 0.001f},
        {R"("Tube": { "from": [1, 0, 1], "to": [1, 3, 5], "radius": 1, "sides": 48, "bevel": 0 })", 5 * pi, 0.1f},
        {R"("Lathe": { "profile": [[0, 0], [1, 0], [0, 3]], "sides": 48, "isFaceted": true, "bevel": 0 })", pi, 0.03f},
        {R"("Ball": { "radii": [1, 2, 3] })", 8 * pi, 3},
        {R"("Ball": { "radii": [1, 2, 3], "roughness": 0.3 })", 6 * pi, 5},
        {R"("Ball": { "radii": [1, 0, 1] })", 0.003f, 0.001f},
        {R"("Outline": { "points": [[0, 0], [0, 2], [1, 2], [1, 1], [2, 1], [2, 0]], "depth": 2, "bevel": 0 })", 6,
         0.001f},
        {R"("Outline": { "points": [[0, 0], [2, 0], [2, 1], [1, 1], [1, 2], [0, 2]], "depth": 2 })", 6, 0.1f},
    };
    std::string parts;
    for (const Case& each : cases) {
        const std::string name = "Case " + std::to_string(&each - cases);
        Write(name, R"("_parts": [ { )" + each.part + " } ]");
        Write(name + " mirrored", R"("_parts": [ { "Include": { "model": ")" + name + R"(", "isMirrored": true } } ])");
    }
    for (const Case& each : cases) {
        const std::string name = "Case " + std::to_string(&each - cases);
        const Mesh& mesh = Assets::Require<Model>(name).GetMesh();
        EXPECT_NEAR(VolumeOf(mesh), each.volume, each.tolerance) << each.part;
        const auto isLit = [](const Vertex& corner) {
            return std::abs(corner.normal.Length() - 1) < 0.01f && corner.color.r > 0;
        };
        EXPECT_TRUE(std::ranges::all_of(mesh.vertices, isLit)) << each.part;
        EXPECT_NEAR(VolumeOf(Assets::Require<Model>(name).GetCoarseMesh()), each.volume, each.volume * 0.4f)
            << each.part;
        // isMirrored adds a twin to the original, so the volume doubles. A twin whose triangles
        // were not turned round would count as negative and bring the sum to about 0.
        EXPECT_NEAR(VolumeOf(Assets::Require<Model>(name + " mirrored").GetMesh()), each.volume * 2, each.tolerance * 2)
            << each.part;
    }
}

TEST_F(ModelTest, ASoftBoxCostsLittleAndItsTwinLess)
{
    const Model& box = Make(R"("_parts": [ { "Box": { "size": [0.5, 0.5, 0.5] } } ])");
    // Six sides with four corners each make 24 vertices, which the soft edges share. The 44
    // triangles are 6 × 2 for the sides, 12 × 2 for the edges and 8 for the corners.
    EXPECT_EQ(box.GetMesh().vertices.size(), 24u);
    EXPECT_EQ(box.GetMesh().indices.size(), 44u * 3);
    EXPECT_EQ(box.GetCoarseMesh().indices.size(), 12u * 3);
}

TEST_F(ModelTest, RowsTwinsAndIncludedModelsStandOnTheirJoints)
{
    Write("Glove", R"("_parts": [ { "Box": { "size": [0.2, 0.2, 0.2], "color": "Red" } } ])");
    // Scaled by 2, the glove is 0.4 wide. The first row puts it at x -1, -2 and -3; the second
    // turns all three by 90 degrees around x -1, which brings the copies to z 0, 1 and 2. The
    // mirrored twins double these six.
    const Model& model = Make(R"("_joints": [ { "name": "Left Arm", "pivot": [-1, 1, 0] }, { "name": "Right Arm" } ],
        "_parts": [ { "Include": { "model": "Glove", "joint": "Left Arm", "isMirrored": true, "position": [-1, 1, 0],
                                   "scale": 2, "rows": [ { "count": 3, "step": [-1, 0, 0] },
                                                         { "count": 2, "turn": [0, 90, 0], "around": [-1, 0, 0] } ] } } ])");
    const Mesh& mesh = model.GetMesh();
    EXPECT_EQ(mesh.vertices.size(), 24u * 3 * 2 * 2);
    EXPECT_EQ(model.FindJoint("Right Arm"), 1);
    // The include names the left joint alone, and its mirrored half has to go to the right one. No
    // vertex lies near x 0, so the sign tells the halves apart.
    for (const Vertex& vertex : mesh.vertices) EXPECT_EQ(vertex.joint, vertex.position.x < 0 ? 0 : 1);
    const Vector3 corner{3.2f, 1.2f, 2.2f}; // of three in a row to the left and three behind the first
    EXPECT_LT(Distance(model.GetBounds().Max(), corner), 0.001f);
    EXPECT_LT(Distance(model.GetBounds().Min(), {-corner.x, 0.8f, -0.2f}), 0.001f);
}

TEST_F(ModelTest, AStrewnPartLiesAsTheDesignerHasSeenItWhateverTheCompiler)
{
    const Model& model = Make(R"("_parts": [ { "Box": { "scatter": [1, 1, 1], "tilt": [90, 90, 90] } } ])");
    FixedRandom random;
    for (int i = 0; i < 3; ++i) random.Between(-1, 1); // the tilt
    // One declaration evaluates x, y and z from left to right, whereas the order of function
    // arguments is left to the compiler. A tilted box stays symmetrical about its middle, so the
    // centre of its bounds shows the scatter alone.
    const float x = random.Between(-1, 1), y = random.Between(-1, 1), z = random.Between(-1, 1);
    EXPECT_LT(Distance(model.GetBounds().center, {x, y, z}), 0.001f);
}

TEST_F(ModelTest, IncludedModelsAreRepaintedFromTheInsideOut)
{
    Write("Inner", R"("_parts": [ { "Box": { "color": "Red" } } ])");
    Write("Outer",
          R"("_parts": [ { "Include": { "model": "Inner", "repaint": [ { "from": "Red", "to": "Green" } ] } } ])");
    // From the inside out, red turns green and then blue. From the outside in, the rule for green
    // would find nothing yet and the box would end up green.
    const Model& model = Make(R"("_parts": [
        { "Include": { "model": "Outer", "repaint": [ { "from": "Green", "to": "Blue" }, { "from": "Red", "to": "Red" } ] } } ])");
    EXPECT_EQ(model.GetMesh().vertices.front().color, Color::Hex(0x0000FF));
}

TEST_F(ModelTest, CornersDarkenUnlessTheOtherPartMayMoveAway)
{
    const auto shadeAtTheFootOfTheWall = [&](const std::string& name, const std::string& wallJoint) {
        // The floor's top lies at y 0 and ends at x -0.4, just where the wall begins (-0.5 + 0.1).
        // Without a bevel its corners keep exact positions and normals, so shadeOfFloor can
        // compare them with ==.
        Write(name, R"("_standsOnGround": false, "_joints": [ { "name": "Floor" }, { "name": "Wall" } ], "_parts": [
            { "Box": { "joint": "Floor", "size": [0.8, 0.2, 0.8], "position": [0, -0.1, 0], "bevel": 0 } },
            { "Box": { "joint": ")" +
                        wallJoint + R"(", "size": [0.2, 1, 0.8], "position": [-0.5, 0.4, 0] } } ])");
    };
    shadeAtTheFootOfTheWall("Fixed", "Floor");
    shadeAtTheFootOfTheWall("Loose", "Wall");
    const auto shadeOfFloor = [](const char* name, float x) -> float {
        for (const Vertex& vertex : Assets::Require<Model>(name).GetMesh().vertices)
            if (vertex.position == Vector3{x, 0, 0.4f} && vertex.normal == Vector3::up) return vertex.shade;
        return -1;
    };
    // A lower shade is darker. The same corner stays light in Loose, whose wall hangs on a joint
    // of its own.
    EXPECT_LT(shadeOfFloor("Fixed", -0.4f), 0.75f);
    EXPECT_GT(shadeOfFloor("Fixed", 0.4f), 0.9f);
    EXPECT_GT(shadeOfFloor("Loose", -0.4f), 0.9f);
}

TEST_F(ModelTest, WrongModelsAreToldByName)
{
    Write("Endless", R"("_parts": [ { "Include": { "model": "Endless" } } ])");
    Write("Loose", R"("_joints": [ { "name": "Hand", "parent": "Arm" } ])");
    const Model& model = Make(R"("_parts": [ { "Box": { "joint": "Elbow" } } ])");
    const auto messageOf = [](const Model& wrong) -> std::string {
        try {
            // Require is called outside this try, so it has to hand out even a wrong model; the
            // error comes once the bounds are asked for.
            wrong.GetBounds();
        } catch (const std::exception& error) {
            return error.what();
        }
        return "none";
    };
    EXPECT_EQ(messageOf(model), "Model Thing has no joint Elbow");
    EXPECT_EQ(messageOf(Assets::Require<Model>("Endless")), "Model Endless includes itself");
    EXPECT_EQ(messageOf(Assets::Require<Model>("Loose")), "Model Loose has no joint Arm");
}

/// Of the game itself.
TEST(ModelContentTest, EveryModelCanBeDrawnAndKeepsToItsBudget)
{
    constexpr std::size_t mostTriangles = 7000;
    Engine engine;
    for (const std::string& path : ContentFile::FindAll("models"))
        ContentFile(path).Read([&](const Json& json) {
            for (const Json& item : json.Items()) {
                const std::string name = ContentReader::ReadEntry(item, "name").setting->AsText();
                const Model* model = Assets::Find<Model>(name);
                if (!model) continue; // a colour
                const Mesh& mesh = model->GetMesh();
                EXPECT_GT(mesh.indices.size(), 0u) << name;
                EXPECT_LE(mesh.indices.size() / 3, mostTriangles) << name;
                EXPECT_LE(model->GetCoarseMesh().indices.size(), mesh.indices.size()) << name;
                const Bounds reach{mesh.bounds.center, mesh.bounds.extents + Vector3::one * 0.001f};
                for (const Vertex& vertex : mesh.vertices) {
                    // A failed ASSERT leaves just this callback: one bad vertex ends the checks of
                    // its file without thousands of messages, and the next file is still read.
                    ASSERT_TRUE(reach.Contains(vertex.position)) << name;
                    ASSERT_NEAR(vertex.normal.Length(), 1, 0.001f) << name;
                    ASSERT_TRUE(vertex.shade >= 0 && vertex.shade <= 1) << name;
                }
            }
        });
    EXPECT_EQ(Assets::Require<Model>("Player").GetJoints().size(), 12u);
}

}

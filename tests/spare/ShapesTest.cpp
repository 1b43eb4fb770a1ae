/*
 * Gives one L-shaped polygon to a border effect, a box and a wall, and checks that each takes its
 * form with the object's scale applied.
 */
#include "engine/physics/Physics.hpp"
#include "spare/BareFloor.hpp"
#include "spare/obstacles/ProceduralBorderEffect.hpp"
#include <gtest/gtest.h>

using Shapes = BareFloor;

TEST_F(Shapes, ObjectsTakeTheirFormFromAPolygon)
{
    const SceneObject& shape = game.Add(R"({ "id": "shape", "position": [100, 0, 0], "scale": [2, 1, 1], "components": [
        { "PolyShape": { "_points": [[0, 0], [0, 4], [2, 4], [2, 2], [6, 2], [6, 0]] } }, { "ModelRenderer": {} }, { "ProceduralBorderEffect": {} } ],
        "children": [
            { "name": "Box", "components": [ { "AdaptSizeToPolyShapeBounds": { "_axisSize": "XZ", "_axisPosition": "X" } } ] },
            { "id": "wall", "components": [ { "ModelRenderer": {} }, { "MeshCollider": {} },
                { "PolyShapeCopy": { "_extrusion": 3, "_disableRenderer": true, "_borderMesh": "@wall", "_polyShape": "@shape" } } ] } ] })");
    EXPECT_EQ(shape.Require<ProceduralBorderEffect>().Edges().size(), 6);
    // The points span 0 to 6 in x, doubled by the scale, so the middle is 100 + 6; z stays 0, as
    // only X is positioned.
    EXPECT_EQ(shape.RequireChild("Box").GetPosition(), (Vector3{106, 0, 0}));
    EXPECT_EQ(shape.RequireChild("Box").GetScale(), (Vector3{12, 1, 4})) << "as large as the shape looks";
    // At z = 3 the L is only 2 wide, so the ray meets the wall at 100 + 2 * 2.
    EXPECT_NEAR(Physics::Raycast({{120, 2, 3}, -Vector3::right})->point.x, 104, 0.01f);
}

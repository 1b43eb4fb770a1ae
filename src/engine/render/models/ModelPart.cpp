#include "engine/render/models/ModelPart.hpp"
#include "engine/render/models/Assembly.hpp"

DESCRIBE(PartRow) { FIELDS(count, step, turn, around); }
DESCRIBE(ModelPart) { FIELDS(position, rotation, isMirrored, rows, scatter, tilt, joint); }

Matrix4 ModelPart::GetPose() const { return Matrix4::Pose(position, Quaternion::Euler(rotation)); }

void ModelPart::LayOut(Assembly& assembly, const Place& outer) const
{
    std::vector<Matrix4> places{Matrix4{}};
    for (const PartRow& row : rows) {
        const std::size_t count = places.size();
        for (int i = 1; i < row.count; ++i) {
            const Quaternion turn = Quaternion::Euler(row.turn * float(i));
            const Matrix4 move = Matrix4::Pose(row.step * float(i) + row.around - turn * row.around, turn);
            for (std::size_t k = 0; k < count; ++k) places.push_back(move * places[k]);
        }
    }

    const auto upTo = [&](Vector3 limit) {
        const float x = assembly.GetRandom(), y = assembly.GetRandom(), z = assembly.GetRandom();
        return limit * Vector3{x, y, z};
    };
    const Matrix4 pose = GetPose();
    const int ownJoint = joint.empty() ? outer.joint : assembly.FindJoint(joint);
    for (const Matrix4& place : places) {
        Matrix4 own = place * pose;
        if (places.size() > 1) own = own * Matrix4::Pose(upTo(scatter), Quaternion::Euler(upTo(tilt)));
        Add(assembly, {outer.pose * own, ownJoint});
        if (!isMirrored) continue;

        std::string twinJoint = joint;
        if (const auto left = twinJoint.find("Left"); left != std::string::npos) twinJoint.replace(left, 4, "Right");
        const Matrix4 mirror = Matrix4::Pose({}, {}, {-1, 1, 1});
        Add(assembly, {outer.pose * mirror * own, joint.empty() ? outer.joint : assembly.FindJoint(twinJoint)});
    }
}

/*
 * Turns one part of a model into its copies and hands each to `Add` with its pose in the whole
 * model. Rows multiply the copies, scatter and tilt disturb each place, and mirroring adds a twin.
 */
#include "engine/render/models/ModelPart.hpp"
#include "engine/render/models/Assembly.hpp"

DESCRIBE(PartRow) { FIELDS(count, step, turn, around); }
DESCRIBE(ModelPart) { FIELDS(position, rotation, isMirrored, rows, scatter, tilt, joint); }

void ModelPart::LayOut(Assembly& assembly, const Place& outer) const
{
    const auto upTo = [&](Vector3 limit) {
        const float x = assembly.random.Between(-1, 1), y = assembly.random.Between(-1, 1);
        return limit * Vector3{x, y, assembly.random.Between(-1, 1)};
    };
    const auto findJoint = [&](const std::string& name) {
        return name.empty() ? outer.joint : assembly.FindJoint(name);
    };
    const Matrix4 pose = Matrix4::Pose(position, Quaternion::Euler(rotation));
    const Matrix4 mirror = Matrix4::Pose({}, {}, {-1, 1, 1});
    for (const Matrix4& place : GetRowPlaces()) {
        // A statement of its own, because the order in which a call's arguments are evaluated
        // isn't fixed and would change the random numbers. Six are drawn per place even when the
        // limits are 0.
        const Quaternion leaning = Quaternion::Euler(upTo(tilt));
        const Matrix4 disorder = Matrix4::Pose(upTo(scatter), leaning);
        // Read from the right: disorder in the part's own space, then its pose, its place in the
        // row and the outer pose.
        Add(assembly, {outer.pose * place * pose * disorder, findJoint(joint)});
        if (!isMirrored) continue;
        std::string twinJoint = joint;
        if (const auto left = joint.find("Left"); left != joint.npos) twinJoint.replace(left, 4, "Right");
        // The mirror stands before the row's place, so the whole row is mirrored, with the same
        // disorder: a part at x = 0.3 gets its twin at -0.3.
        Add(assembly, {outer.pose * mirror * place * pose * disorder, findJoint(twinJoint)});
    }
}

std::vector<Matrix4> ModelPart::GetRowPlaces() const
{
    std::vector<Matrix4> places{Matrix4{}};
    for (const PartRow& row : rows) {
        // Fixed before places are added, so a row repeats just what stood before it: rows of 3 and
        // 4 give 12. A count below 2 adds nothing.
        const std::size_t count = places.size();
        for (int i = 1; i < row.count; ++i) {
            const Quaternion turn = Quaternion::Euler(row.turn * float(i));
            // Keeps `around` in place while the part turns: about (1, 0, 0), half a turn round y
            // takes the origin to (2, 0, 0).
            const Matrix4 move = Matrix4::Pose(row.step * float(i) + row.around - turn * row.around, turn);
            for (std::size_t k = 0; k < count; ++k) places.push_back(move * places[k]);
        }
    }
    return places;
}

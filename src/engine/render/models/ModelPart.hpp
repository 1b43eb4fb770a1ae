#pragma once
#include "engine/math/Matrix4.hpp"
#include "engine/object/Describe.hpp"

class Assembly;

/// A row of equal parts: boards of a floor, stools round a table.
struct PartRow {
    int count = 1;
    Vector3 step;   ///< metres from one part to the next
    Vector3 turn;   ///< degrees from one part to the next
    Vector3 around; ///< the point about which the parts turn
    DESCRIBED(PartRow);
};

/// One entry in a model's list of parts. Each kind is a .cpp file in "shapes/".
class ModelPart : public Object {
public:
    DESCRIBED(ModelPart);
    Vector3 position;
    Vector3 rotation;          ///< degrees
    bool isMirrored = false;   ///< adds a mirrored copy at -x, whose joint has "Right" in its name in place of "Left"
    std::vector<PartRow> rows; ///< repeats the part; each further row repeats the result of the rows before it
    Vector3 scatter;           ///< greatest random shift of each copy, metres
    Vector3 tilt;              ///< greatest random turn of each copy, degrees
    std::string joint;         ///< the joint that carries this part; empty = the first one

    /// Where one copy of a part stands in the whole model.
    struct Place {
        Matrix4 pose;
        int joint = 0;
    };
    void LayOut(Assembly& assembly, const Place& outer) const;

protected:
    virtual void Add(Assembly& assembly, const Place& place) const = 0;

private:
    std::vector<Matrix4> GetRowPlaces() const;
};

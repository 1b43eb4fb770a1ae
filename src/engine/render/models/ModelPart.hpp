#pragma once
#include "engine/math/Matrix4.hpp"
#include "engine/object/Describe.hpp"

class Assembly;

/// A row of equal parts: boards of a floor, stools round a table.
struct PartRow {
    int count = 1;
    Vector3 step;   ///< from one to the next, metres
    Vector3 turn;   ///< from one to the next, degrees
    Vector3 around; ///< the point about which they turn
    DESCRIBED(PartRow);
};

/// One entry in a model's list. Each kind is a .cpp file in "shapes/".
class ModelPart : public Object {
public:
    DESCRIBED(ModelPart);
    Vector3 position;
    Vector3 rotation;          ///< degrees
    bool isMirrored = false;   ///< a twin stands at -x; "Left" in the name of its joint reads "Right" there
    std::vector<PartRow> rows; ///< each row repeats all that the rows before it have made
    Vector3 scatter;           ///< each is out of place by up to this, metres
    Vector3 tilt;              ///< each is turned by up to this, degrees
    std::string joint;         ///< that carries it; empty = the first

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

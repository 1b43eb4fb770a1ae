#pragma once
#include "engine/math/Quaternion.hpp"
#include <array>

/// Affine or projective transformation; column-major like the graphics library wants it.
struct Matrix4 {
    std::array<float, 16> values{1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1};

    bool operator==(const Matrix4&) const = default;
    float& At(int row, int column) { return values[column * 4 + row]; }
    float At(int row, int column) const { return values[column * 4 + row]; }
    /// Applies `other` first, then this matrix.
    Matrix4 operator*(const Matrix4& other) const;
    /// The transformed point. Not for projective transformations.
    Vector3 TransformPoint(Vector3 point) const
    {
        return {values[0] * point.x + values[4] * point.y + values[8] * point.z + values[12],
                values[1] * point.x + values[5] * point.y + values[9] * point.z + values[13],
                values[2] * point.x + values[6] * point.y + values[10] * point.z + values[14]};
    }
    Vector3 TransformDirection(Vector3 direction) const { return TransformPoint(direction) - Translation(); }
    Vector3 Translation() const { return {values[12], values[13], values[14]}; }
    void SetTranslation(Vector3 place) { values[12] = place.x, values[13] = place.y, values[14] = place.z; }
    Matrix4 Inverse() const;

    static Matrix4 Pose(Vector3 position, const Quaternion& rotation, Vector3 scale = Vector3::one);
    /// For a camera that looks along +z. Depths become -1 at the near plane and 1 at the far plane, as the graphics
    /// library wants them.
    static Matrix4 Perspective(float verticalDegrees, float aspect, float nearPlane, float farPlane);
    static Matrix4 Orthographic(float left, float right, float bottom, float top, float nearPlane, float farPlane);
};

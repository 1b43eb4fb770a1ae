/*
 * Multiplies and inverts 4 x 4 matrices and builds those for poses and cameras. Values lie column
 * by column, so each line of four numbers in `Pose` and `Perspective` is a column, not a row.
 * Points are multiplied from the right, which puts a translation into the last column.
 */
#include "engine/math/Matrix4.hpp"

Matrix4 Matrix4::operator*(const Matrix4& other) const
{
    Matrix4 product;
    for (int column = 0; column < 16; column += 4) {
        // Each column of the product mixes the four columns of this matrix, weighted by one column
        // of `other`.
        const float *factors = &other.values[column], *own = values.data();
        for (int row = 0; row < 4; ++row) // a whole column at once: the compiler makes one step of it
            product.values[column + row] = own[row] * factors[0] + own[4 + row] * factors[1] +
                                           own[8 + row] * factors[2] + own[12 + row] * factors[3];
    }
    return product;
}

Matrix4 Matrix4::Inverse() const
{
    // Gauss-Jordan with row exchange; a matrix without an inverse (a scale of 0) gives the identity.
    Matrix4 left = *this, right;
    for (int column = 0; column < 4; ++column) {
        int pivot = column;
        // The largest value left in the column becomes the divisor, which keeps rounding errors
        // small. If even that is 0, there is no inverse.
        for (int row = column + 1; row < 4; ++row)
            if (std::abs(left.At(row, column)) > std::abs(left.At(pivot, column))) pivot = row;
        if (left.At(pivot, column) == 0) return {};
        for (int i = 0; i < 4; ++i) {
            std::swap(left.At(pivot, i), left.At(column, i));
            std::swap(right.At(pivot, i), right.At(column, i));
        }
        const float scale = 1 / left.At(column, column);
        for (int i = 0; i < 4; ++i) {
            left.At(column, i) *= scale;
            right.At(column, i) *= scale;
        }
        for (int row = 0; row < 4; ++row) {
            // Read before the loop below, which turns this very value into 0.
            const float factor = left.At(row, column);
            if (row == column || factor == 0) continue;
            for (int i = 0; i < 4; ++i) {
                left.At(row, i) -= factor * left.At(column, i);
                right.At(row, i) -= factor * right.At(column, i);
            }
        }
    }
    // The steps that turned `left` into the identity have turned `right` into the inverse.
    return right;
}

Matrix4 Matrix4::Pose(Vector3 position, const Quaternion& q, Vector3 scale)
{
    const float xx = q.x * q.x, yy = q.y * q.y, zz = q.z * q.z;
    const float xy = q.x * q.y, xz = q.x * q.z, yz = q.y * q.z;
    const float wx = q.w * q.x, wy = q.w * q.y, wz = q.w * q.z;
    // Scales first, then rotates, then moves. The first three columns show where the x, y and z
    // axes end up; `q` must have length 1, or it would scale too.
    return {{(1 - 2 * (yy + zz)) * scale.x, 2 * (xy + wz) * scale.x, 2 * (xz - wy) * scale.x, 0, //
             2 * (xy - wz) * scale.y, (1 - 2 * (xx + zz)) * scale.y, 2 * (yz + wx) * scale.y, 0, //
             2 * (xz + wy) * scale.z, 2 * (yz - wx) * scale.z, (1 - 2 * (xx + yy)) * scale.z, 0, //
             position.x, position.y, position.z, 1}};
}

Matrix4 Matrix4::Perspective(float verticalDegrees, float aspect, float nearPlane, float farPlane)
{
    const float scale = 1 / std::tan(verticalDegrees * degreesToRadians / 2);
    const float depth = farPlane - nearPlane;
    // The 1 in the third column copies the depth z into w, by which x, y and z are divided later.
    // With planes at 1 and 3, z becomes 2z - 3: -3 + 2 = -1 over w = 1 at the near plane, 3 over w
    // = 3 at the far one.
    return {{scale / aspect, 0, 0, 0,                 //
             0, scale, 0, 0,                          //
             0, 0, (farPlane + nearPlane) / depth, 1, //
             0, 0, -2 * farPlane * nearPlane / depth, 0}};
}

Matrix4 Matrix4::Orthographic(float left, float right, float bottom, float top, float nearPlane, float farPlane)
{
    // Maps each range to -1 to 1. From left 0 to right 800, x is scaled by 2 / 800 and shifted by
    // -1.
    return {{2 / (right - left), 0, 0, 0,         //
             0, 2 / (top - bottom), 0, 0,         //
             0, 0, 2 / (farPlane - nearPlane), 0, //
             (left + right) / (left - right), (bottom + top) / (bottom - top),
             (nearPlane + farPlane) / (nearPlane - farPlane), 1}};
}

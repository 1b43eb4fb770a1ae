/*
 * Owns the uniform buffer at binding point 0, through which the shaders get the FrameValues; it is
 * bound once and refilled whole by Set.
 */
#include "engine/render/painters/FrameUniforms.hpp"
#include "engine/render/Light.hpp"
#include <epoxy/gl.h>

void FrameValues::SetLight(const Light& light)
{
    toSun = light.toSun.Normalized();
    sun = light.sun;
    sky = light.sky;
    bounce = light.bounce;
    horizon = light.horizon;
    zenith = light.zenith;
    clouds = light.clouds;
    glow = light.glow;
    exposure = light.exposure;
    saturation = light.saturation;
}

FrameUniforms::FrameUniforms()
{
    glGenBuffers(1, &_buffer);
    glBindBufferBase(GL_UNIFORM_BUFFER, 0, _buffer);
}

FrameUniforms::~FrameUniforms() { glDeleteBuffers(1, &_buffer); }

void FrameUniforms::Set(const FrameValues& values)
{
    glBindBuffer(GL_UNIFORM_BUFFER, _buffer);
    // Fresh storage spares the driver from waiting for draws that still read the old values.
    glBufferData(GL_UNIFORM_BUFFER, sizeof values, &values, GL_STREAM_DRAW);
}

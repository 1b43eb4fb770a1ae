/*
 * Draws three vertices without attributes; the empty vertex array is needed because core OpenGL
 * draws nothing without one.
 */
#include "engine/render/gpu/WholePicture.hpp"
#include <epoxy/gl.h>

WholePicture::WholePicture() { glGenVertexArrays(1, &_layout); }
WholePicture::~WholePicture() { glDeleteVertexArrays(1, &_layout); }

void WholePicture::Draw() const
{
    glBindVertexArray(_layout);
    glDrawArrays(GL_TRIANGLES, 0, 3);
}

#pragma once

/// One triangle that covers the whole picture. It has no vertices in memory: the shader computes them from gl_VertexID.
/// Needs a current graphics context.
class WholePicture {
public:
    WholePicture();
    ~WholePicture();
    WholePicture(const WholePicture&) = delete;
    WholePicture& operator=(const WholePicture&) = delete;
    void Draw() const;

private:
    unsigned _layout = 0;
};

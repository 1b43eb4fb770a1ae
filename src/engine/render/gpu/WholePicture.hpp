#pragma once

/// One triangle over the whole picture; the shader finds its corners by their numbers. Needs a current graphics
/// context.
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

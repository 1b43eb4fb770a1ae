#pragma once
#include <filesystem>
#include <vector>

/// The pixels in which two pictures of the same size differ.
class PictureDifference {
public:
    PictureDifference(const std::filesystem::path& before, const std::filesystem::path& after);
    bool IsVisible() const;
    bool IsLarge() const;                        ///< it takes up more than a tenth of the picture
    int Count() const { return _counts.back(); } ///< pixels

    /// A rectangle in pixels, counted from the upper left corner.
    struct Place {
        int left, top, right, bottom;
    };
    /// How well the place explains the difference: 1 = it differs everywhere, and nothing else does.
    float Match(const Place& place) const;
    /// With all that is close to it, such as its shadow.
    void Forget(const Place& place);

private:
    void Load(const std::filesystem::path& before, const std::filesystem::path& after);
    void DropSpecks();
    Place Clip(const Place& place) const;
    void Recount();
    int CountIn(const Place& place) const;
    int CountBefore(int x, int y) const { return _counts[std::size_t(y) * (_width + 1) + x]; }

    int _width = 0, _height = 0;
    std::vector<char> _isOff;
    std::vector<int> _counts{0}; ///< for each pixel, how many differ that are both above and to the left of it
};

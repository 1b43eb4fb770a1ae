#pragma once

/// Sets a flag to true until the end of the block, then to false. That also works when an error ends the block, or when
/// its routine is stopped. Not for members of something that may end before its routine, such as a window.
class RaisedFlag {
public:
    explicit RaisedFlag(bool& flag) : _flag(flag) { _flag = true; }
    RaisedFlag(const RaisedFlag&) = delete;
    ~RaisedFlag() { _flag = false; }

private:
    bool& _flag;
};

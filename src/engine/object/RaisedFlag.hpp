#pragma once

/// Holds a flag true for as long as it lives, so that a routine lowers it on every way out: its end, an error, or the
/// end of its owner.
class RaisedFlag {
public:
    explicit RaisedFlag(bool& flag) : _flag(flag) { _flag = true; }
    RaisedFlag(const RaisedFlag&) = delete;
    ~RaisedFlag() { _flag = false; }

private:
    bool& _flag;
};

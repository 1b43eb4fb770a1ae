#pragma once

/// Sets a flag to true, and back to false when this object goes out of scope. In a routine, also after an error and
/// when the routine is stopped.
class RaisedFlag {
public:
    explicit RaisedFlag(bool& flag) : _flag(flag) { _flag = true; }
    RaisedFlag(const RaisedFlag&) = delete;
    ~RaisedFlag() { _flag = false; }

private:
    bool& _flag;
};

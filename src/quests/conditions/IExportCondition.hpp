#pragma once
#include <string>

/// A condition that can be rebuilt in another scene, to go on counting there.
class IExportCondition {
public:
    virtual ~IExportCondition() = default;
    /// Its record; empty = it stays at home.
    virtual std::string Export() const = 0;
    /// Throws when the record makes no sense.
    virtual void Import(const std::string& raw) = 0;
    /// The scene in which it is to be played; empty = the active one.
    virtual std::string OverrideScenePath() const { return {}; }
    /// The kind as which it is rebuilt; empty = its own.
    virtual std::string OverridedType() const { return {}; }
};

#pragma once
#include <string>

/// A condition that can be rebuilt in another scene, to go on counting there.
class IExportCondition {
public:
    virtual ~IExportCondition() = default;
    /// What `Import` needs in the other scene; empty = the condition can't go there.
    virtual std::string Export() const = 0;
    /// Takes over the text that `Export` has returned. Throws when the text is not valid.
    virtual void Import(const std::string& raw) = 0;
    /// The scene in which the condition is to be played; empty = the scene that exports it.
    virtual std::string OverrideScenePath() const { return {}; }
    /// The kind of condition to build there; empty = the same kind.
    virtual std::string OverridedType() const { return {}; }
};

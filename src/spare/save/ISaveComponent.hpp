#pragma once
#include <string>

class Component;

/// A component whose text a `SaveComponentsResolver` keeps. New components are rather an `ISaveable`.
class ISaveComponent {
public:
    virtual ~ISaveComponent() = default;
    virtual Component& GetComponent() = 0;
    virtual int GetSaveOrder() const = 0; ///< lower ones get their text back first
    virtual bool IsSaveable() const = 0;  ///< otherwise it does not get its text back
    virtual std::string Save() = 0;
    virtual void Load(const std::string& data) = 0;
};

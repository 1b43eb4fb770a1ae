#pragma once
#include <string>

class Component;

/// A component whose data a `SaveComponentsResolver` saves as text. Use `ISaveable` for new components.
class ISaveComponent {
public:
    virtual ~ISaveComponent() = default;
    virtual Component& GetComponent() = 0;
    virtual int GetSaveOrder() const = 0; ///< components with a lower order are loaded first
    virtual bool IsSaveable() const = 0;  ///< despite its name, only decides whether `Load` is called; `Save` always is
    virtual std::string Save() = 0;
    virtual void Load(const std::string& data) = 0;
};

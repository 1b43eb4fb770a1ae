#pragma once
#include "engine/object/Ref.hpp"

/// Facts about the game and the device, from the publisher's services. They go to the backend each time that the game
/// stores something there.
class IBackendServices {
public:
    virtual ~IBackendServices() = default;
    virtual std::string AppKey() const = 0;
    virtual std::string AppVersion() const = 0;
    virtual std::string DeviceId() const = 0;
    virtual std::string Idfa() const = 0; ///< the advertising identifier, or empty
    virtual int GetPlayingTime() const = 0;
    virtual int GetLevel() const = 0;
};

struct KVNInject {
    static Ref<IBackendServices>& Services(); ///< none until they are initialised
};

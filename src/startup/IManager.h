#pragma once

namespace cafe {

// The component on top of a scene root ("CanvasRoot", "GameRoot"). Whoever makes the root calls this once.
class IManager {
public:
    virtual void Init() = 0;

protected:
    ~IManager() = default;
};

} // namespace cafe

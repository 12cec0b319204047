#pragma once

namespace cafe {

// Something that is read from a file: a table or a saved record.
class ILoadable {
public:
    virtual ~ILoadable() = default;

    // Made new, for what was stored can't be read.
    virtual void OnLoadFailAndNew() = 0;
    // Its content has been read.
    virtual bool AfterLoaded() = 0;
};

// A table that finds its own file.
class IPbInit {
public:
    virtual ~IPbInit() = default;

    virtual void Init() = 0;
};

} // namespace cafe

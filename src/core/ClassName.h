#pragma once

#include <boost/core/demangle.hpp>

#include <string>
#include <typeinfo>

namespace cafe {

// A class's name without its namespace.
inline std::string ClassName(const std::type_info& type) {
    const std::string name = boost::core::demangle(type.name());
    return name.substr(name.rfind(':') + 1); // npos + 1 is the whole name
}

} // namespace cafe

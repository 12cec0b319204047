#include "engine/base/Object.h"

#include <boost/core/demangle.hpp>
#include <stdexcept>
#include <string>
#include <typeinfo>
#include <vector>

namespace engine {
namespace {

// An object's place in this table is used again, its identity never: a stale reference finds another identity there.
struct Table {
    std::vector<std::uint64_t> slots;
    std::vector<std::uint32_t> free;
    std::uint64_t lastId = 0;
};

// Never taken down, since objects may outlive every other static.
Table& TheTable() {
    static Table* const table = new Table;
    return *table;
}

} // namespace

Object::Object() {
    Table& table = TheTable();
    id_ = ++table.lastId;
    if (table.free.empty()) {
        slot_ = static_cast<std::uint32_t>(table.slots.size());
        table.slots.emplace_back();
        detail::livingIds = table.slots.data();
    } else {
        slot_ = table.free.back();
        table.free.pop_back();
    }
    table.slots[slot_] = id_;
}

Object::~Object() {
    SetGone();
}

void Object::SetGone() {
    if (gone_) {
        return;
    }
    gone_ = true;
    Table& table = TheTable();
    table.slots[slot_] = 0;
    table.free.push_back(slot_);
}

std::string Object::Whereabouts() const {
    return boost::core::demangle(typeid(*this).name());
}

std::size_t Object::Count() {
    return TheTable().slots.size() - TheTable().free.size();
}

// `where` ends with "[with T = cafe::Pop_Skin]".
void detail::ThrowMissing(const char* where) {
    std::string type = where;
    type = type.substr(type.rfind(" = ") + 3);
    type.pop_back();
    throw std::runtime_error("there is no " + type);
}

} // namespace engine

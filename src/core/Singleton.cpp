#include "core/Singleton.h"

#include <algorithm>

namespace cafe {
namespace {

std::vector<void (*)()>& Made() {
    static std::vector<void (*)()> made;
    return made;
}

} // namespace

void Singletons::Add(void (*dispose)()) {
    Made().push_back(dispose);
}
void Singletons::Remove(void (*dispose)()) {
    std::erase(Made(), dispose);
}

void Singletons::DisposeAll() {
    while (!Made().empty()) { // one that goes may still ask for another, even make it
        void (*const dispose)() = Made().back();
        dispose();
        std::erase(Made(), dispose);
    }
}

} // namespace cafe

/*
 * Carries a text from the native layer to the function that joined under the same object and
 * method. Join fills a shared map during static initialisation; Tell looks the address up on the
 * caller's thread and leaves the call itself to the main thread.
 */
#include "platform/NativeAnswers.h"

#include "core/LLog.h"
#include "engine/base/Wiring.h"
#include "platform/Loom.h"

#include <map>

namespace cafe {
namespace {

// Filled before `main`, and only read from then on.
std::map<std::string, NativeAnswers::Receiver, std::less<>>& Receivers() {
    // Built at its first use, so a Join that runs while another .cpp is still being initialised
    // finds the map ready.
    static std::map<std::string, NativeAnswers::Receiver, std::less<>> receivers;
    return receivers;
}

std::string Address(std::string_view object, std::string_view method) {
    return Format("{}.{}", object, method);
}

} // namespace

bool NativeAnswers::Join(std::string_view object, std::string_view method, Receiver receiver) {
    const std::string address = Address(object, method);
    // emplace keeps the first receiver when an address comes twice, and Twice then supplies the
    // result.
    return Receivers().emplace(address, receiver).second || engine::Wiring::Twice("native answer", address);
}

void NativeAnswers::Tell(const std::string& object, const std::string& method, std::string text) {
    const std::string address = Address(object, method);
    const auto found = Receivers().find(address);
    if (found == Receivers().end()) {
        Log::w("native", "nobody waits for " + address);
        return;
    }
    // The closure owns the text, since Tell may have returned before the main thread runs it.
    Loom::QueueOnMainThread([receiver = found->second, text = std::move(text)] { receiver(text); });
}

} // namespace cafe

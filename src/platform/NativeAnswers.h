#pragma once

#include <boost/preprocessor/cat.hpp>
#include <string>
#include <string_view>

namespace cafe {

// What the native classes of a phone report. They know the game's objects and methods by their names only, and send one
// text. Whoever waits for an answer joins in his own .cpp:
//
//     NATIVE_ANSWER("Vex_SDK", VexSDK, AlertCallBack);     void AlertCallBack(const std::string& str);
class NativeAnswers {
public:
    using Receiver = void (*)(const std::string& text);

    // From any thread; heard on the main thread. One for nobody is logged, without its text.
    static void Tell(const std::string& object, const std::string& method, std::string text);

    static bool Join(std::string_view object, std::string_view method, Receiver receiver);
};

#define NATIVE_ANSWER(Object, Class, Method)                                                                           \
    [[maybe_unused]] static const bool BOOST_PP_CAT(kHears##Class##Method, __COUNTER__) =                              \
        ::cafe::NativeAnswers::Join(Object, #Method, [](const std::string& text) { Class::Instance().Method(text); })

} // namespace cafe

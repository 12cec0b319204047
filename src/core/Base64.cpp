/*
 * Converts between bytes and Base64 letters with OpenSSL's block functions, correcting the lengths
 * these report.
 */
#include "core/Base64.h"

#include <openssl/evp.h>

namespace cafe {

std::string Base64::Encode(std::string_view bytes) {
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0'); // and the zero that the encoder puts behind
    // The returned length leaves out the closing zero: 4 bytes get room for 9 and keep 8.
    text.resize(static_cast<std::size_t>(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                                                         reinterpret_cast<const unsigned char*>(bytes.data()),
                                                         static_cast<int>(bytes.size()))));
    return text;
}

std::optional<std::string> Base64::Decode(std::string_view text) {
    constexpr std::string_view kBlanks = " \t\r\n";
    // In a text of nothing but blanks, min turns npos into the size, and the next line's npos + 1
    // becomes 0.
    text.remove_prefix(std::min(text.find_first_not_of(kBlanks), text.size()));
    text = text.substr(0, text.find_last_not_of(kBlanks) + 1);
    std::string bytes(text.size() / 4 * 3 + 3, '\0');
    const int size =
        EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                        reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
    // The decoder counts padding as bytes: "TQ==" gives 3, of which 1 is real.
    const int padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    // Failure is reported as -1, which is below any padding.
    if (size < padding) {
        return std::nullopt;
    }
    bytes.resize(static_cast<std::size_t>(size - padding));
    return bytes;
}

} // namespace cafe

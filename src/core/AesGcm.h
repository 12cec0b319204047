#pragma once

#include <string>
#include <string_view>

namespace cafe {

// Encrypts texts so that they can't be changed on the way: AES-128 in Galois/Counter Mode. The result is Base64 of a
// random start (12 bytes), the encrypted text and its seal (16 bytes); keys are 32 hexadecimal digits.
struct AesGcm {
    static std::string Encrypt(std::string_view plainText, std::string_view secretKey);
    // Throws when the text or the key is not what it was.
    static std::string Decrypt(std::string_view cipherText, std::string_view secretKey);
};

} // namespace cafe

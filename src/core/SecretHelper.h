#pragma once

#include <string>
#include <string_view>

namespace cafe {

// The cipher of the save files: AES-128 with the save key, cipher texts as Base64. It keeps curious players out, no
// more: who has the game has the key.
class SecretHelper {
public:
    // Saves can only be read with the key that they were written with. Build setting CAFE_SAVE_KEY.
    static std::string_view DataKey();

    // In blocks that depend on each other, always from the same start, as the files need it. The key's first 16 bytes
    // count; a shorter one is filled up with zeros. What can't be done gives an empty text and a line in the log.
    static std::string AESEncrypt(std::string_view text, std::string_view secret = DataKey());
    static std::string AESDecrypt(std::string_view text, std::string_view secret = DataKey());

    // Block by block, for the credential of the cloud save. Nothing stays nothing; a broken cipher text throws.
    static std::string AesEncrypt_ECB(std::string_view text);
    static std::string AesDecrypt_ECB(std::string_view text);

    // The cipher text, when it can be read again. Else an empty one, and the game hears of it (`OnDataVerifyFailed`).
    static std::string AESEncryptVerify(std::string_view orignText, std::string_view resultText,
                                        std::string_view secret = DataKey());

    // Fingerprints, as Base64.
    static std::string SHA256Encrypt(std::string_view str);
    static std::string SHA512Encrypt(std::string_view str);

    // One line for services that still speak the old DES. Key and start have 8 letters. What can't be done throws.
    static std::string DesEncode(std::string_view plain, std::string_view key, std::string_view iv);
    static std::string DesDecode(std::string_view cipher, std::string_view key, std::string_view iv);
};

} // namespace cafe

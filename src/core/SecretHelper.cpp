/*
 * Encrypts and decrypts texts with AES and DES and computes SHA digests through OpenSSL, with
 * Base64 as the text form of encrypted bytes and digests. Both AES and DES end in the first Run,
 * which throws when OpenSSL reports a failure. The CBC pair for AES turns that into a log line and
 * an empty text, while the ECB and DES functions let it reach the caller.
 */
#include "core/SecretHelper.h"

#include "core/Base64.h"
#include "core/LLog.h"
#include "core/MEventCentre.h"
#include "core/events/AppEvents.h"

#include <algorithm>
#include <array>
#include <memory>
#include <openssl/evp.h>
#include <span>
#include <stdexcept>

namespace cafe {
namespace {

enum class Way { Decrypt = 0, Encrypt = 1 };

void Check(bool isGood, const char* what) {
    if (!isGood) {
        throw std::runtime_error(what);
    }
}

using Block = std::array<unsigned char, 16>;

std::string Run(const EVP_CIPHER* cipher, Way way, std::string_view text, std::span<const unsigned char> key,
                const Block& start = {}) {
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    // Padding can add up to one whole block when encrypting, hence the 16 spare bytes; the resize
    // at the end cuts the result to its real length.
    std::string result(text.size() + start.size(), '\0');
    auto* const out = reinterpret_cast<unsigned char*>(result.data());
    int size = 0, rest = 0;
    // The order is fixed: the last call writes what Update held back, right behind its output.
    // When decrypting it also checks the padding, so a wrong key usually fails there.
    Check(EVP_CipherInit_ex(context.get(), cipher, nullptr, key.data(), start.data(), static_cast<int>(way)) == 1 &&
              EVP_CipherUpdate(context.get(), out, &size, reinterpret_cast<const unsigned char*>(text.data()),
                               static_cast<int>(text.size())) == 1 &&
              EVP_CipherFinal_ex(context.get(), out + size, &rest) == 1,
          "the text doesn't fit the key");
    result.resize(static_cast<std::size_t>(size + rest));
    return result;
}

std::string Run(const EVP_CIPHER* cipher, Way way, std::string_view text, std::string_view secret) {
    Block key{};
    // AES-128 takes exactly 16 bytes: of a secret with 20 only the first 16 count, and one with 10
    // is filled up with six zero bytes.
    std::copy_n(secret.begin(), std::min(secret.size(), key.size()), key.begin());
    return Run(cipher, way, text, key);
}

// Three times the same key: what is left of the triple cipher is the single one, which the library no longer offers.
std::string RunDes(Way way, std::string_view text, std::string_view key, std::string_view iv) {
    // Must come before the loop, which takes a remainder by key.size() and needs three rounds of 8
    // to fill 24 bytes.
    Check(key.size() == 8 && iv.size() == 8, "key and start of DES have 8 letters");
    std::array<unsigned char, 24> triple{};
    for (std::size_t i = 0; i < triple.size(); ++i) {
        triple[i] = static_cast<unsigned char>(key[i % key.size()]);
    }
    Block start{};
    std::ranges::copy(iv, start.begin());
    return Run(EVP_des_ede3_cbc(), way, text, triple, start);
}

std::string Digest(const EVP_MD* kind, std::string_view text) {
    // Room for the longest digest; OpenSSL reports the length in use, 32 bytes for SHA-256 and 64
    // for SHA-512.
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    Check(EVP_Digest(text.data(), text.size(), reinterpret_cast<unsigned char*>(digest.data()), &size, kind, nullptr) ==
              1,
          "no digest");
    return Base64::Encode(std::string_view(digest).substr(0, size));
}

} // namespace

std::string_view SecretHelper::DataKey() {
    return CAFE_SAVE_KEY;
}

std::string SecretHelper::AESEncrypt(std::string_view text, std::string_view secret) {
    try {
        return Base64::Encode(Run(EVP_aes_128_cbc(), Way::Encrypt, text, secret));
    } catch (const std::exception&) {
        Log::w("==存档加密错误!");
        return "";
    }
}

std::string SecretHelper::AESDecrypt(std::string_view text, std::string_view secret) {
    try {
        // Decoding stays inside the try, since value() throws when there is nothing decoded.
        return Run(EVP_aes_128_cbc(), Way::Decrypt, Base64::Decode(text).value(), secret);
    } catch (const std::exception&) {
        Log::w("==存档解密失败!");
        return "";
    }
}

std::string SecretHelper::AesEncrypt_ECB(std::string_view text) {
    return text.empty() ? "" : Base64::Encode(Run(EVP_aes_128_ecb(), Way::Encrypt, text, DataKey()));
}

std::string SecretHelper::AesDecrypt_ECB(std::string_view text) {
    return text.empty() ? "" : Run(EVP_aes_128_ecb(), Way::Decrypt, Base64::Decode(text).value(), DataKey());
}

std::string SecretHelper::AESEncryptVerify(std::string_view orignText, std::string_view resultText,
                                           std::string_view secret) {
    // Decrypts the result again to see that the same secret gives back the original; on a mismatch
    // listeners are told and the caller gets an empty text.
    if (AESDecrypt(resultText, secret) == orignText) {
        return std::string(resultText);
    }
    MEventCentre::Broadcast(MEventType::OnDataVerifyFailed, OnDataVerifyFailedArgs());
    return "";
}

std::string SecretHelper::SHA256Encrypt(std::string_view str) {
    return Digest(EVP_sha256(), str);
}
std::string SecretHelper::SHA512Encrypt(std::string_view str) {
    return Digest(EVP_sha512(), str);
}

std::string SecretHelper::DesEncode(std::string_view plain, std::string_view key, std::string_view iv) {
    // The added line break marks the end of the text: DesDecode cuts at the first one, so plain
    // must not contain its own.
    return Base64::Encode(RunDes(Way::Encrypt, std::string(plain) + "\n", key, iv));
}
std::string SecretHelper::DesDecode(std::string_view cipher, std::string_view key, std::string_view iv) {
    const std::string text = RunDes(Way::Decrypt, Base64::Decode(cipher).value(), key, iv);
    return text.substr(0, text.find('\n'));
}

} // namespace cafe

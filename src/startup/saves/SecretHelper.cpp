/*
 * Encrypts text with AES-128 and writes the result as Base64, or goes the same way back. Both
 * directions and both modes share Run, whose failures are exceptions. The CBC pair takes the
 * caller's secret and turns an exception into a warning and an empty text. The ECB pair uses
 * DataKey and lets the exception through to its caller.
 */
#include "startup/saves/SecretHelper.h"

#include "core/LLog.h"

#include <algorithm>
#include <array>
#include <memory>
#include <openssl/evp.h>
#include <stdexcept>

namespace cafe {
namespace {

// The numbers are OpenSSL's own flag for the direction, so they must stay 0 and 1.
enum class Way { Decrypt = 0, Encrypt = 1 };

void Check(bool isGood, const char* what) {
    if (!isGood) {
        throw std::runtime_error(what);
    }
}

std::string Run(const EVP_CIPHER* cipher, Way way, std::string_view text, std::string_view secret) {
    // The key is always 16 bytes: a secret of 20 counts with its first 16, one of 10 is filled up
    // with six zeros.
    std::array<unsigned char, 16> key{};
    std::copy_n(secret.begin(), std::min(secret.size(), key.size()), key.begin());
    // CBC needs the same start block in both directions, or the first 16 bytes come back wrong.
    // ECB ignores it.
    constexpr std::array<unsigned char, 16> kStart{};

    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> context(EVP_CIPHER_CTX_new(),
                                                                                  &EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes when encrypting: 5 bytes become 16, and 16 become 32.
    std::string result(text.size() + key.size(), '\0');
    auto* const out = reinterpret_cast<unsigned char*>(result.data());
    int size = 0, rest = 0;
    Check(EVP_CipherInit_ex(context.get(), cipher, nullptr, key.data(), kStart.data(), static_cast<int>(way)) == 1 &&
              EVP_CipherUpdate(context.get(), out, &size, reinterpret_cast<const unsigned char*>(text.data()),
                               static_cast<int>(text.size())) == 1 &&
              EVP_CipherFinal_ex(context.get(), out + size, &rest) == 1,
          "the text doesn't fit the key");
    result.resize(static_cast<std::size_t>(size + rest));
    return result;
}

std::string ToBase64(std::string_view bytes) {
    // 5 bytes give (5 + 2) / 3 * 4 = 8 characters, and 1 more for the zero, which the resize cuts
    // off again.
    std::string text((bytes.size() + 2) / 3 * 4 + 1, '\0'); // and the zero that the encoder puts behind
    text.resize(static_cast<std::size_t>(EVP_EncodeBlock(reinterpret_cast<unsigned char*>(text.data()),
                                                         reinterpret_cast<const unsigned char*>(bytes.data()),
                                                         static_cast<int>(bytes.size()))));
    return text;
}

std::string FromBase64(std::string_view text) {
    std::string bytes(text.size() / 4 * 3 + 3, '\0');
    const int size =
        EVP_DecodeBlock(reinterpret_cast<unsigned char*>(bytes.data()),
                        reinterpret_cast<const unsigned char*>(text.data()), static_cast<int>(text.size()));
    // The decoder counts padding as zero bytes: "TWE=" yields 3, of which 2 are real. For a
    // malformed text it returns -1, which fails the check below even without padding.
    const int padding = text.ends_with("==") ? 2 : text.ends_with('=') ? 1 : 0;
    Check(size >= padding, "this is no Base64");
    bytes.resize(static_cast<std::size_t>(size - padding));
    return bytes;
}

} // namespace

std::string_view SecretHelper::DataKey() {
    return CAFE_SAVE_KEY;
}

std::string SecretHelper::AESEncrypt(std::string_view text, std::string_view secret) {
    try {
        return ToBase64(Run(EVP_aes_128_cbc(), Way::Encrypt, text, secret));
    } catch (const std::exception&) {
        Log::w("==存档加密错误!");
        return "";
    }
}

// Empty after a failure, but also when an empty text was encrypted, so the result alone doesn't
// tell which.
std::string SecretHelper::AESDecrypt(std::string_view text, std::string_view secret) {
    try {
        return Run(EVP_aes_128_cbc(), Way::Decrypt, FromBase64(text), secret);
    } catch (const std::exception&) {
        Log::w("==存档解密失败!");
        return "";
    }
}

std::string SecretHelper::AesEncrypt_ECB(std::string_view text) {
    return text.empty() ? "" : ToBase64(Run(EVP_aes_128_ecb(), Way::Encrypt, text, DataKey()));
}

std::string SecretHelper::AesDecrypt_ECB(std::string_view text) {
    return text.empty() ? "" : Run(EVP_aes_128_ecb(), Way::Decrypt, FromBase64(text), DataKey());
}

} // namespace cafe

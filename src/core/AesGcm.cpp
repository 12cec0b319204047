/*
 * Encrypts and decrypts texts through OpenSSL's EVP calls. Encrypt builds nonce, encrypted text
 * and tag in one buffer before Base64 turns it into letters; Decrypt cuts the same pieces apart by
 * their fixed sizes. Both get their cipher context from Begin, and a failed step ends in an
 * exception from Require.
 */
#include "core/AesGcm.h"

#include "core/Base64.h"

#include <array>
#include <charconv>
#include <memory>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <stdexcept>
#include <vector>

namespace cafe {
namespace {

// 12 bytes is the nonce length that GCM expects by default, so no call sets it. Three letters of
// text make 12 + 3 + 16 = 31 bytes, which are 44 in Base64.
constexpr int kNonce = 12, kTagSize = 16;
using Bytes = std::vector<unsigned char>;
using Context = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;

void Require(bool isGood, const char* what) {
    if (!isGood) {
        throw std::runtime_error(what);
    }
}

std::array<unsigned char, 16> ReadKey(std::string_view digits) {
    std::array<unsigned char, 16> key{};
    // Checked before the loop, which reads two digits for each byte without looking at the end.
    Require(digits.size() == 2 * key.size(), "a key has 32 hexadecimal digits");
    for (std::size_t i = 0; i < key.size(); ++i) {
        const char* const at = digits.data() + 2 * i;
        // from_chars stops at the first letter that is no digit: "4g" would pass as 4, but the
        // pointer is then one short.
        Require(std::from_chars(at, at + 2, key[i], 16).ptr == at + 2, "a key has 32 hexadecimal digits");
    }
    return key;
}

// One pass in either direction; the text's place in `from` is the same in the answer.
Context Begin(std::string_view secretKey, const unsigned char* nonce, int encrypts) {
    // The unique_ptr frees the context even when a later Require throws.
    Context context(EVP_CIPHER_CTX_new(), &EVP_CIPHER_CTX_free);
    const auto key = ReadKey(secretKey);
    Require(EVP_CipherInit_ex(context.get(), EVP_aes_128_gcm(), nullptr, key.data(), nonce, encrypts) == 1,
            "no cipher");
    return context;
}

} // namespace

std::string AesGcm::Encrypt(std::string_view plainText, std::string_view secretKey) {
    const auto size = static_cast<int>(plainText.size());
    Bytes bytes(static_cast<std::size_t>(kNonce + size + kTagSize));
    // A nonce must not serve twice under one key in GCM, so each call draws a new one. Equal texts
    // therefore give different results.
    Require(RAND_bytes(bytes.data(), kNonce) == 1, "no random bytes");
    const Context context = Begin(secretKey, bytes.data(), 1);
    unsigned char* const text = bytes.data() + kNonce;
    int done = 0;
    // The order matters: the tag exists only after the final step. GCM encrypts byte for byte, so
    // the text takes exactly `size` bytes and the tag goes right behind it.
    Require(EVP_CipherUpdate(context.get(), text, &done, reinterpret_cast<const unsigned char*>(plainText.data()),
                             size) == 1 &&
                EVP_CipherFinal_ex(context.get(), text + size, &done) == 1 &&
                EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_GET_TAG, kTagSize, text + size) == 1,
            "the text can't be encrypted");

    return Base64::Encode({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
}

std::string AesGcm::Decrypt(std::string_view cipherText, std::string_view secretKey) {
    // Text that is no Base64 becomes empty here, gives a size of -28 and fails the next check.
    // Exactly 28 bytes are an encrypted empty text.
    std::string bytes = Base64::Decode(cipherText).value_or("");
    const int size = static_cast<int>(bytes.size()) - kNonce - kTagSize;
    Require(size >= 0, "this is no encrypted text");

    auto* const begin = reinterpret_cast<unsigned char*>(bytes.data());
    const Context context = Begin(secretKey, begin, 0);
    std::string plain(static_cast<std::size_t>(size), '\0');
    auto* const out = reinterpret_cast<unsigned char*>(plain.data());
    unsigned char* const text = begin + kNonce;
    int done = 0;
    // The tag must be set before the final step, which compares it. Until then `plain` holds
    // unproven text; the exception keeps it from the caller.
    Require(EVP_CipherUpdate(context.get(), out, &done, text, size) == 1 &&
                EVP_CIPHER_CTX_ctrl(context.get(), EVP_CTRL_GCM_SET_TAG, kTagSize, text + size) == 1 &&
                EVP_CipherFinal_ex(context.get(), out + size, &done) == 1,
            "the encrypted text was changed, or the key is another one");
    return plain;
}

} // namespace cafe

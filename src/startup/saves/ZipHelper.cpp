/*
 * Writes named texts into a zip archive and reads chosen ones back, by way of libzip. The helpers
 * turn libzip's error codes into exceptions. Zip and UnZip catch these, log them and answer false
 * or nothing, so a caller gets either the whole result or none. The handles close themselves on
 * each way out.
 */
#include "startup/saves/ZipHelper.h"

#include "core/LLog.h"

#include <ctime>
#include <memory>
#include <zip.h>

namespace cafe {
namespace {

// More than any game needs; a small archive can claim to hold anything.
constexpr zip_uint64_t kLargest = 64 << 20;

// Serves both kinds of handle. Discarding an archive drops its changes unwritten, so an exception
// before zip_close leaves the file on the disk as it was.
struct Discard {
    void operator()(zip_t* archive) const { zip_discard(archive); }
    void operator()(zip_file_t* file) const { zip_fclose(file); }
};
using Archive = std::unique_ptr<zip_t, Discard>;

Archive Open(const std::filesystem::path& file, int flags) {
    int code = 0;
    Archive archive(zip_open(file.c_str(), flags, &code));
    if (!archive) {
        zip_error_t error;
        zip_error_init_with_code(&error, code);
        // Copied into a string first, because the text belongs to the error object that the next
        // line cleans up.
        const std::string text = zip_error_strerror(&error);
        zip_error_fini(&error);
        throw std::runtime_error(text);
    }
    return archive;
}

void Check(bool isGood, zip_t* archive) {
    if (!isGood) {
        throw std::runtime_error(zip_strerror(archive));
    }
}

std::string Read(zip_t* archive, zip_uint64_t place, zip_uint64_t& left) {
    zip_stat_t about;
    Check(zip_stat_index(archive, place, 0, &about) == 0, archive);
    // The allowance is shared by all entries of one archive: after one of 40 MiB, 24 are left, and
    // one of 30 is refused before memory is set aside for it.
    if (about.size > left) {
        throw std::runtime_error("too large");
    }
    left -= about.size;
    const std::unique_ptr<zip_file_t, Discard> file(zip_fopen_index(archive, place, 0));
    Check(file != nullptr, archive);
    std::string content(about.size + 1, '\0'); // one more, to reach the end, where the checksum is compared
    zip_uint64_t size = 0;
    // zip_fread may give less than was asked for. For 10 bytes the buffer has 11: the last call
    // asks for one more, gets 0 and ends the loop. An entry longer than it claims would fill the
    // extra byte and fail the comparison below.
    while (size < content.size()) {
        const zip_int64_t count = zip_fread(file.get(), content.data() + size, content.size() - size);
        if (count < 0) {
            throw std::runtime_error(zip_file_strerror(file.get()));
        }
        if (count == 0) {
            break;
        }
        size += static_cast<zip_uint64_t>(count);
    }
    if (size != about.size) {
        throw std::runtime_error("not as long as it should be");
    }
    content.resize(size);
    return content;
}

} // namespace

bool ZipHelper::Zip(const Files& files, const std::filesystem::path& zipFile) {
    try {
        std::filesystem::create_directories(zipFile.parent_path());
        Archive archive = Open(zipFile, ZIP_CREATE | ZIP_TRUNCATE);
        for (const auto& [name, content] : files) {
            // libzip doesn't copy the bytes and reads them only in zip_close, so the map must stay
            // unchanged until then. The loop takes references for the same reason.
            zip_source_t* const source = zip_source_buffer(archive.get(), content.data(), content.size(), 0);
            Check(source != nullptr, archive.get());
            const zip_int64_t place = zip_file_add(archive.get(), name.c_str(), source, ZIP_FL_ENC_UTF_8);
            // The archive owns the source only once it has been added; after a failure it is still
            // ours to free.
            if (place < 0) {
                zip_source_free(source);
            }
            Check(place >= 0, archive.get());
            const auto index = static_cast<zip_uint64_t>(place);
            Check(zip_set_file_compression(archive.get(), index, ZIP_CM_DEFLATE, 9) == 0 &&
                      zip_file_set_mtime(archive.get(), index, std::time(nullptr), 0) == 0,
                  archive.get());
        }
        // Only now is the archive written. If that fails, libzip keeps the handle alive, and the
        // exception lets Discard free it.
        Check(zip_close(archive.get()) == 0, archive.get());
        archive.release(); // closing it has freed it
        return true;
    } catch (const std::exception& e) {
        Log::w(zipFile.string() + ": " + e.what());
        return false;
    }
}

std::optional<ZipHelper::Files> ZipHelper::UnZip(const std::filesystem::path& zipFile,
                                                 std::span<const std::string_view> wanted) {
    try {
        const Archive archive = Open(zipFile, ZIP_RDONLY);
        Files files;
        zip_uint64_t left = kLargest;
        for (const std::string_view name : wanted) {
            // A name that isn't in the archive is simply left out of the result; that is no error.
            const zip_int64_t place = zip_name_locate(archive.get(), std::string(name).c_str(), 0);
            if (place >= 0) {
                files.emplace(name, Read(archive.get(), static_cast<zip_uint64_t>(place), left));
            }
        }
        return files;
    } catch (const std::exception& e) {
        Log::w(engine::Format("==解压错误:{} {}", zipFile.string(), e.what()));
        return std::nullopt;
    }
}

} // namespace cafe

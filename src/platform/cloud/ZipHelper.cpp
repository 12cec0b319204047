#include "platform/cloud/ZipHelper.h"

#include "core/LLog.h"
#include "engine/files/Files.h"
#include "platform/Loom.h"

#include <ctime>
#include <memory>
#include <set>
#include <sys/stat.h>
#include <zip.h>

namespace cafe {
namespace fs = std::filesystem;
namespace {

// More than any game needs; a small archive can claim to hold anything.
constexpr zip_uint64_t kLargest = 64 << 20;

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
    if (about.size > left) {
        throw std::runtime_error("too large");
    }
    left -= about.size;
    const std::unique_ptr<zip_file_t, Discard> file(zip_fopen_index(archive, place, 0));
    Check(file != nullptr, archive);
    std::string content(about.size + 1, '\0'); // one more, to reach the end, where the checksum is compared
    zip_uint64_t size = 0;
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

// ---- folders

void Logs(std::string_view message) {
    Log::w("ZipHelper", message);
}

void Compress(const fs::path& folder, const fs::path& top, ZipHelper::Files& files) {
    for (const fs::directory_entry& entry : fs::directory_iterator(folder)) {
        if (entry.is_directory()) {
            Compress(entry, top, files);
            continue;
        }
        const auto content = engine::ReadFile(entry.path());
        if (!content) {
            throw std::runtime_error(entry.path().string() + " can't be read");
        }
        files.emplace(entry.path().lexically_relative(top), *content);
    }
}

bool ZipFolder(std::string dirPath, std::string zipFilePath) {
    if (dirPath.empty()) {
        Logs("==要压缩的文件夹不能为空！");
        return false;
    }
    if (!fs::is_directory(dirPath)) {
        Logs("==要压缩的文件夹不存在！");
        return false;
    }
    dirPath.erase(dirPath.find_last_not_of('/') + 1);
    if (zipFilePath.empty()) {
        zipFilePath = dirPath + ".zip";
    }
    ZipHelper::Files files;
    try {
        Compress(dirPath, dirPath, files);
    } catch (const std::exception& e) {
        Logs(e.what());
        return false;
    }
    return ZipHelper::Zip(files, zipFilePath);
}

bool IsSkipped(std::string_view name, std::string_view filter) {
    const auto has = [name](std::string_view part) { return name.find(part) != std::string_view::npos; };
    return has("__MACOSX") || has(".DS_Store") || has(".zip") || !has(filter);
}

// Names are written with either slash, and a drive's letter begins a path elsewhere.
bool LeadsOut(std::string name) {
    std::ranges::replace(name, '\\', '/');
    const fs::path path(name);
    return path.is_absolute() || name.find(':') != std::string::npos || std::ranges::count(path, "..") > 0;
}

bool IsLink(zip_t* archive, zip_uint64_t place) {
    zip_uint8_t system = 0;
    zip_uint32_t attributes = 0;
    zip_file_get_external_attributes(archive, place, 0, &system, &attributes);
    return system == ZIP_OPSYS_UNIX && S_ISLNK(attributes >> 16U);
}

void UnZipFolder(const std::string& zipPath, const fs::path& folder, std::string_view filter) {
    const Archive archive = Open(zipPath, ZIP_RDONLY);
    std::vector<std::string> names;
    for (zip_uint64_t place = 0; place < static_cast<zip_uint64_t>(zip_get_num_entries(archive.get(), 0)); ++place) {
        names.emplace_back(zip_get_name(archive.get(), place, 0));
        if (LeadsOut(names.back()) || IsLink(archive.get(), place)) {
            throw std::runtime_error("an entry leads out of the folder");
        }
    }
    fs::create_directories(folder);
    std::set<std::string> handled;
    zip_uint64_t left = kLargest;
    for (std::size_t place = 0; place < names.size(); ++place) {
        const std::string& name = names[place];
        if (IsSkipped(name, filter)) {
            continue;
        }
        fs::path file = folder / name;
        const std::string last = file.filename();
        fs::create_directories(file.parent_path());
        if (!last.empty() && handled.insert(name).second) {
            if (last == "Android") { // a folder of that name may come beside it
                file.replace_filename("ZipAndroid");
            }
            if (const std::string error = engine::WriteFile(file, Read(archive.get(), place, left)); !error.empty()) {
                throw std::runtime_error(Format("{}: {}", name, error));
            }
        }
        if (last.find(filter) == std::string::npos) {
            return;
        }
    }
}

// Why it failed; none when all went well.
std::optional<std::string> TryUnZipFolder(const std::string& zipPath, const std::string& folder,
                                          std::string_view filter) {
    try {
        UnZipFolder(zipPath, folder, filter);
        return std::nullopt;
    } catch (const std::exception& e) {
        Log::w(Format("==解压错误:{}", e.what()));
        return e.what();
    }
}

} // namespace

void ZipHelper::AsyncZip(const std::string& dirPath, const std::string& zipFilePath, Callback<bool> callBack) {
    Logs("==开始异步压缩!");
    const auto isGood = std::make_shared<bool>(false);
    Loom::RunAsync([=] { *isGood = ZipFolder(dirPath, zipFilePath); }, {[=] { callBack(*isGood); }});
}

void ZipHelper::AsyncUnZip(const std::string& zipPath, const std::string& targetDir,
                           Callback<bool, const std::string&> callBack, const std::string& filterFileName) {
    Logs("==开始异步解压!");
    const auto error = std::make_shared<std::optional<std::string>>();
    Loom::RunAsync([=] { *error = TryUnZipFolder(zipPath, targetDir, filterFileName); },
                   {[=] { callBack(!*error, error->value_or("")); }});
}

void ZipHelper::UnZip(const std::string& zipPath, const std::string& targetDir,
                      const Callback<bool, const std::string&>& callBack) {
    Logs("==开始主线程解压!");
    const std::optional<std::string> error = TryUnZipFolder(zipPath, targetDir, "");
    callBack(!error, error.value_or(""));
}

bool ZipHelper::Zip(const Files& files, const std::filesystem::path& zipFile) {
    try {
        std::filesystem::create_directories(zipFile.parent_path());
        Archive archive = Open(zipFile, ZIP_CREATE | ZIP_TRUNCATE);
        for (const auto& [name, content] : files) {
            zip_source_t* const source = zip_source_buffer(archive.get(), content.data(), content.size(), 0);
            Check(source != nullptr, archive.get());
            const zip_int64_t place = zip_file_add(archive.get(), name.c_str(), source, ZIP_FL_ENC_UTF_8);
            if (place < 0) {
                zip_source_free(source);
            }
            Check(place >= 0, archive.get());
            const auto index = static_cast<zip_uint64_t>(place);
            Check(zip_set_file_compression(archive.get(), index, ZIP_CM_DEFLATE, 9) == 0 &&
                      zip_file_set_mtime(archive.get(), index, std::time(nullptr), 0) == 0,
                  archive.get());
        }
        Check(zip_close(archive.get()) == 0, archive.get());
        archive.release(); // closing it has freed it
        return true;
    } catch (const std::exception& e) {
        Log::w(zipFile.string() + ": " + e.what());
        return false;
    }
}

std::optional<ZipHelper::Files> ZipHelper::UnZip(const std::filesystem::path& zipFile,
                                                 bool (*isWanted)(std::string_view name)) {
    try {
        const Archive archive = Open(zipFile, ZIP_RDONLY);
        Files files;
        zip_uint64_t left = kLargest;
        for (zip_uint64_t place = 0; place < static_cast<zip_uint64_t>(zip_get_num_entries(archive.get(), 0));
             ++place) {
            const char* const name = zip_get_name(archive.get(), place, 0);
            if (name != nullptr && isWanted(name) && !files.contains(name)) {
                files.emplace(name, Read(archive.get(), place, left));
            }
        }
        return files;
    } catch (const std::exception& e) {
        Log::w(engine::Format("==解压错误:{} {}", zipFile.string(), e.what()));
        return std::nullopt;
    }
}

} // namespace cafe

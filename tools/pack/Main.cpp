/*
 * Reads the command line and either prints the table of packed sounds or runs the packer. Exit
 * code 0 means done, 1 that packing failed and 2 that the arguments make no sense.
 */
#include "pack/Listen.h"
#include "pack/Packer.h"

#include <cstdio>
#include <exception>
#include <string_view>

// pack CONTENT_DIR OUT_DIR [--icons icons.json] [--font font.ttc]
// pack --sounds OUT_DIR: prints how long and loud what was packed there is
int main(int count, char** arguments) {
    if (count == 3 && arguments[1] == std::string_view("--sounds")) {
        // The packer puts its bundles into this subfolder of OUT_DIR.
        std::fputs(pack::DescribeSounds(std::filesystem::path(arguments[2]) / "Linux").c_str(), stdout);
        return 0;
    }
    pack::Job job;
    // Relative to the folder that the program is started in, unless --icons says otherwise.
    job.icons = "node_modules/@iconify-json/fluent-emoji-flat/icons.json";
    job.font = "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc";
    for (int i = 1; i < count; ++i) {
        const std::string_view argument = arguments[i];
        if (i + 1 < count && (argument == "--icons" || argument == "--font")) {
            (argument == "--icons" ? job.icons : job.font) = arguments[++i];
        } else if (job.content.empty()) {
            job.content = argument;
        } else if (job.out.empty()) {
            job.out = argument;
        } else {
            // A third plain argument is one too many: an empty `out` leads to the usage text
            // below.
            job.out.clear();
            break;
        }
    }
    if (job.out.empty()) {
        std::fputs("pack CONTENT_DIR OUT_DIR [--icons icons.json] [--font font.ttc]\npack --sounds OUT_DIR\n", stderr);
        return 2;
    }
    try {
        // Mistakes in the content come back as a list, so that all can be printed at once. Other
        // failures, such as a missing content folder, arrive as exceptions.
        const auto mistakes = pack::Pack(job);
        for (const pack::ContentError& mistake : mistakes) {
            std::fprintf(stderr, "%s\n", mistake.what());
        }
        if (!mistakes.empty()) {
            std::fprintf(stderr, "pack: nothing was packed because of the above; %s stays as it was\n",
                         job.out.c_str());
        }
        return mistakes.empty() ? 0 : 1;
    } catch (const std::exception& e) {
        std::fprintf(stderr, "pack: %s\n", e.what());
        return 1;
    }
}

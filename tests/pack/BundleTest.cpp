/*
 * Writes a small bundle, damages it in many ways and checks that opening it either fails with a
 * message or gives something that can be read to its end. A reader goes through pages, templates
 * and picture entries as a game would, so a wrong size or place that slipped through would show
 * there. The checksum is tested by itself first, because the refusal of damaged data rests on it.
 */
#include "../TestFolder.h"

#include "engine/files/BundleFormat.h"
#include "pack/Bundle.h"

#include <fstream>
#include <gtest/gtest.h>
#include <numeric>
#include <random>

namespace {

// The entry is two pixels smaller than the picture each way, so a picture of 12 x 10 pixels has an
// entry of 10 x 8.
pack::Picture Plain(int width, int height, std::uint32_t color) {
    pack::Picture picture{
        {}, width, height, std::vector<std::uint32_t>(static_cast<std::size_t>(width * height), color)};
    picture.entry.pageWidth = static_cast<float>(width - 2);
    picture.entry.pageHeight = static_cast<float>(height - 2);
    return picture;
}

// Reads whatever the bundle offers, as the game would.
std::size_t ReadAll(const engine::BundleFile& bundle) {
    std::size_t sum = 0;
    for (const auto& page : bundle.Pages()) {
        const auto* pixels = reinterpret_cast<const std::uint32_t*>(page.pixels.data());
        // Adding up the pixels touches each of them, so a page that claims more than the file
        // holds can't go unnoticed.
        sum += std::accumulate(pixels, pixels + page.width * page.height, std::size_t{0});
    }
    for (const auto& name : bundle.Names("screen")) {
        sum += engine::Doc::Unpack(bundle.Find("screen", name).value()).Members().size();
    }
    for (const auto& picture : bundle.Pictures()) {
        const auto& page = bundle.Pages().at(picture.page);
        EXPECT_LE(picture.pageX + picture.pageWidth, static_cast<float>(page.width));
        EXPECT_LE(picture.pageY + picture.pageHeight, static_cast<float>(page.height));
    }
    return sum;
}

TEST(BundleTest, TheChecksumIsTheSameInWhateverPiecesItIsTaken) {
    std::vector<std::byte> bytes(1000);
    std::uint32_t byByte = 0;
    for (std::size_t i = 0; i < bytes.size(); ++i) {
        bytes[i] = static_cast<std::byte>(i * i / 7);
        byByte = engine::BundleChecksum({&bytes[i], 1}, byByte);
    }
    const std::span all(bytes);
    // The checksum of the first part is the start value for the second. The cuts lie at both ends,
    // where one part is empty, and just around 64, where code that works in blocks would go wrong.
    for (const std::size_t cut : {0, 1, 63, 64, 65, 128, 333, 1000}) {
        EXPECT_EQ(engine::BundleChecksum(all.subspan(cut), engine::BundleChecksum(all.first(cut))), byByte) << cut;
    }
}

TEST(BundleTest, BrokenFilesNeverCrash) {
    using engine::Doc;
    const auto file = TestFolder("bundle") / "broken.pack";
    const Doc screen = Doc::MakeMap({{"a", Doc::MakeText("text")}, {"b", Doc::MakeList({Doc(), Doc::MakeText("c")})}});
    pack::WriteBundle(file, 7,
                      {pack::PackPicture("dot", 1, Plain(12, 10, 0xffffffff)),
                       {"screen", "Pop", 1, screen.Pack()},
                       {"screen", "Row", 2, screen.Pack()}});
    std::string error;
    const auto whole = engine::BundleFile::Open(file, error);
    ASSERT_TRUE(whole) << error;
    EXPECT_GE(ReadAll(*whole), 12U * 10 * 0xffffffff);
    EXPECT_EQ(pack::ReadKey(file), 7U);

    std::ifstream in(file, std::ios::binary);
    const std::string bytes(std::istreambuf_iterator<char>(in), {});
    // Puts the changed bytes in the file's place and opens it. A message must be there exactly
    // when there is no bundle.
    const auto open = [&](const std::string& changed) {
        std::ofstream(file, std::ios::binary | std::ios::trunc) << changed;
        error.clear();
        const auto bundle = engine::BundleFile::Open(file, error);
        EXPECT_NE(bundle == nullptr, error.empty());
        return bundle;
    };
    std::filesystem::remove(file); // `whole` keeps the old one
    // Each length up to 300 is tried, which covers the 36 bytes of the header and the start of the
    // index. Beyond that steps of 97 are enough.
    for (std::size_t size = 0; size < bytes.size(); size += size < 300 ? 1 : 97) {
        EXPECT_FALSE(open(bytes.substr(0, size))) << size;
    }

    const struct {
        std::size_t place; // of the header: mark, version, key, size of the index, size of the data, checksum
        std::string text, mistake;
    } cases[] = {
        {0, "Cafe", "not a bundle"},
        {4, "\x09", "written in version 9, but this game reads 2"},
        {16, std::string(8, '\xff'), "cut short"},
        {16, std::string(1, '\0'), "broken index"},
        {24, "\x01", "cut short"},
        {24, std::string(8, '\xff'), "cut short"},
        {32, "Cafe", "damaged"},
        {2000, "\x01", "damaged"},
        {4200, "\x01", "damaged"}, // a pixel
        {bytes.size() - 1, "\x7f", "damaged"},
        {36, "\x7f", "broken index"},                 // as many pages
        {37, std::string(2, '\xff'), "broken index"}, // the page's width
        {41, std::string(8, '\xff'), "broken index"}, // where its pixels start
        {41, "\x01", "broken index"},
    };
    for (const auto& c : cases) {
        // The text replaces as many bytes as it has, so the file keeps its length and only the
        // value at that place is wrong.
        std::string changed = bytes;
        changed.replace(c.place, c.text.size(), c.text);
        EXPECT_FALSE(open(changed)) << c.place;
        EXPECT_EQ(error, file.string() + ": " + c.mistake) << c.place;
    }

    std::mt19937 random(1);
    int opened = 0;
    for (int i = 0; i < 1000; ++i) {
        std::string changed = bytes;
        // Changes one to three bytes, as i % 3 counts down to 0. The fixed seed above makes a
        // failure come back in the next run.
        for (int changes = i % 3; changes >= 0; --changes) {
            // Header and index, or the templates at the end. Only a changed key goes unnoticed.
            const std::size_t place = random() % 600;
            // Places from 400 to 599 are moved to the last 200 bytes of the file: 599 becomes size
            // - 1.
            changed[place < 400 ? place : changed.size() - 600 + place] = static_cast<char>(random());
        }
        if (const auto bundle = open(changed)) {
            ++opened;
            ReadAll(*bundle);
        }
    }
    // If no changed file ever opened, the reading above would have tested nothing.
    EXPECT_GT(opened, 0);
    std::filesystem::remove(file);
    EXPECT_FALSE(engine::BundleFile::Open(file, error));
}

} // namespace

/*
 * Packs 120 random rectangles into pages of at most 256 pixels a side and checks that they fit,
 * don't overlap and waste little room.
 */
#include "packer/pictures/RectanglePacker.h"

#include <gtest/gtest.h>

#include "engine/base/Random.h"

using namespace packer;

TEST(RectanglePackerTest, RectanglesFillPagesWithoutOverlap) {
    // The fixed seed gives the same sizes on each run, so a failure can be repeated.
    engine::RandomSource random(7);
    std::vector<Size> sizes;
    int covered = 0;
    for (int i = 0; i < 120; ++i) {
        sizes.push_back({random.Range(4, 90), random.Range(4, 90)});
        covered += sizes.back().width * sizes.back().height;
    }
    const Packing packing = PackRectangles(sizes, 256);
    ASSERT_GT(packing.pages.size(), 1u);

    // One flag for each pixel of a full page, found at y * 256 + x.
    std::vector<std::vector<bool>> taken(packing.pages.size(), std::vector<bool>(256 * 256));
    for (std::size_t i = 0; i < sizes.size(); ++i) {
        const auto& [page, left, top] = packing.spots[i];
        ASSERT_LE(left + sizes[i].width, packing.pages[page].width);
        ASSERT_LE(top + sizes[i].height, packing.pages[page].height);
        for (int y = top; y < top + sizes[i].height; ++y) {
            for (int x = left; x < left + sizes[i].width; ++x) {
                ASSERT_FALSE(taken[page][static_cast<std::size_t>(y * 256 + x)]);
                taken[page][static_cast<std::size_t>(y * 256 + x)] = true;
            }
        }
    }
    int paid = 0;
    for (const Size& page : packing.pages) paid += page.width * page.height;
    // The rectangles must cover more than four fifths of the area of all pages together, the last
    // one included.
    EXPECT_GT(covered, paid * 0.8);
}

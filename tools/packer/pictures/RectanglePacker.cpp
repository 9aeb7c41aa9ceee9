/*
 * Packs rectangles onto pages, trying page sizes from small to large until one takes everything
 * that is left. Each try starts with a fresh Page, which tracks its free space as overlapping
 * rectangles. If even the largest page can't hold all, it keeps what fits and the rest goes into
 * another round. Spots are written under the original indices, although the rectangles are placed
 * in sorted order.
 */
#include "packer/pictures/RectanglePacker.h"

#include <algorithm>
#include <climits>
#include <numeric>
#include <optional>

namespace packer {

namespace {

/// A page that is being filled. It keeps every largest free rectangle, overlapping ones too, and puts a new one where
/// it leaves the narrowest strip.
class Page {
public:
    explicit Page(Size size) : free{{0, 0, size.width, size.height}} {}

    std::optional<Area> Add(Size size) {
        const Area* best = nullptr;
        int narrowest = INT_MAX;
        for (const Area& area : free) {
            const int across = area.Width() - size.width, down = area.Height() - size.height;
            // The narrower leftover decides: 8 by 3 in a free 10 by 10 leaves 2 and 7, so it
            // counts as 2. On a tie the earlier area stays.
            if (across < 0 || down < 0 || std::min(across, down) >= narrowest) continue;
            narrowest = std::min(across, down);
            best = &area;
        }
        if (!best) return {};
        // Copied out before Take, which rebuilds the list that `best` points into.
        const Area taken{best->left, best->top, best->left + size.width, best->top + size.height};
        Take(taken);
        return taken;
    }

private:
    // Replaces every free area that the new rectangle touches with the strips left on its four
    // sides, each at full length. Taking 4 by 3 from the upper left of a 10 by 10 page leaves 6 by
    // 10 on the right and 10 by 7 below, which share a corner. That overlap keeps both shapes on
    // offer.
    void Take(Area taken) {
        std::vector<Area> rest;
        for (const Area& area : free) {
            if (area.Common(taken).IsEmpty()) {
                rest.push_back(area);
                continue;
            }
            const Area sides[] = {{area.left, area.top, taken.left, area.bottom},
                                  {taken.right, area.top, area.right, area.bottom},
                                  {area.left, area.top, area.right, taken.top},
                                  {area.left, taken.bottom, area.right, area.bottom}};
            for (const Area& side : sides)
                if (!side.IsEmpty()) rest.push_back(side);
        }
        free.clear();
        for (std::size_t i = 0; i < rest.size(); ++i) {
            // Drops areas that lie within another one. Of equal areas the one with the lowest
            // index stays; without that rule they would remove each other and the space would be
            // lost.
            const auto holds = [&](std::size_t j) {
                return rest[j].Common(rest[i]) == rest[i] && (rest[j] != rest[i] || j < i);
            };
            bool needed = true;
            for (std::size_t j = 0; j < rest.size() && needed; ++j) needed = j == i || !holds(j);
            if (needed) free.push_back(rest[i]);
        }
    }

    std::vector<Area> free;
};

/// The places of as many rectangles as a page of this size takes; none for the others.
std::vector<std::optional<Area>> Fill(Size page, std::span<const Size> rectangles) {
    Page free(page);
    std::vector<std::optional<Area>> places;
    // A rectangle that finds no place doesn't end the filling, since smaller ones after it may
    // still fit.
    for (const Size& rectangle : rectangles) places.push_back(free.Add(rectangle));
    return places;
}

/// All page sizes in steps, the smallest first and of equal ones the squarest.
std::vector<Size> PageSizes(int largestSide) {
    std::vector<Size> sizes;
    // A side of 1024 gives steps of 64 and 256 sizes. With a multiple of 16 the last size is
    // exactly the largest page, which PackRectangles looks for.
    const int step = largestSide / 16;
    for (int width = step; width <= largestSide; width += step)
        for (int height = step; height <= largestSide; height += step) sizes.push_back({width, height});
    // 128 by 128 comes before 64 by 256: both have 16384 pixels, but its longer side is shorter.
    std::ranges::stable_sort(
        sizes, {}, [](Size size) { return std::pair(size.width * size.height, std::max(size.width, size.height)); });
    return sizes;
}

}  // namespace

Packing PackRectangles(std::span<const Size> rectangles, int largestSide) {
    std::vector<std::size_t> order(rectangles.size());
    std::iota(order.begin(), order.end(), 0u);
    // Long rectangles go first, while there is still room for them; small ones fill the gaps
    // later.
    std::ranges::stable_sort(order, std::greater(), [&](std::size_t i) {
        return std::pair(std::max(rectangles[i].width, rectangles[i].height), rectangles[i].width);
    });

    Packing packing;
    packing.spots.resize(rectangles.size());
    // Each round makes one page. It has to place at least one rectangle for the loop to end, which
    // is why each must fit the largest page.
    while (!order.empty()) {
        std::vector<Size> sizes;
        int needed = 0;
        for (const std::size_t i : order) {
            sizes.push_back(rectangles[i]);
            needed += rectangles[i].width * rectangles[i].height;
        }
        std::vector<std::optional<Area>> places;
        for (const Size& page : PageSizes(largestSide)) {
            const bool last = page.width == largestSide && page.height == largestSide;
            // Pages with less area than the rectangles need can't succeed and are skipped. The
            // largest is tried regardless, because its partial result becomes this round's page.
            if (page.width * page.height < needed && !last) continue;
            places = Fill(page, sizes);
            if (std::ranges::all_of(places, [](const auto& place) { return place.has_value(); })) break;
        }
        Size used;
        std::vector<std::size_t> rest;
        for (std::size_t i = 0; i < order.size(); ++i) {
            if (!places[i]) {
                rest.push_back(order[i]);
                continue;
            }
            // The page is added after this loop, so the current count is already its index.
            packing.spots[order[i]] = {packing.pages.size(), places[i]->left, places[i]->top};
            used = {std::max(used.width, places[i]->right), std::max(used.height, places[i]->bottom)};
        }
        // The page shrinks to what is really covered, so its size need not be one of the steps.
        packing.pages.push_back(used);
        order = std::move(rest);
    }
    return packing;
}

}  // namespace packer

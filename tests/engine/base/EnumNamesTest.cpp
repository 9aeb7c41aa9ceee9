/*
 * Checks the lookup between enumerators and their names, and the table search that uses such names
 * in its error. The enums have gaps and a negative value, so names cannot simply be counted from
 * zero.
 */
#include "base/EnumNames.h"

#include <gtest/gtest.h>

#include "base/RowFor.h"

using namespace engine;

namespace {
enum class Side : std::uint8_t { Left, Right, Below = 7 };
enum Plain { First = -1, Second = 1 };
}  // namespace

TEST(EnumNames, AreTakenFromTheSource) {
    using Sides = std::vector<std::pair<Side, std::string_view>>;
    EXPECT_EQ(EnumNames<Side>(), (Sides{{Side::Left, "Left"}, {Side::Right, "Right"}, {Side::Below, "Below"}}));
    EXPECT_EQ(NameOf(First), "First");
    // Zero lies between the two enumerators and has no name, which gives an empty text and no
    // error.
    EXPECT_EQ(NameOf(static_cast<Plain>(0)), "");
    // Upper and lower case are not told apart.
    EXPECT_EQ(EnumeratorOf<Plain>("second"), Second);
    EXPECT_ANY_THROW(EnumeratorOf<Side>("Above"));
}

namespace {
struct Look {
    Side side;
    int width;
};
constexpr Look looks[]{{Side::Left, 3}, {Side::Below, 4}};
}  // namespace

TEST(RowFor, NamesTheEnumeratorThatTheTableLacks) {
    EXPECT_EQ(RowFor(looks, &Look::side, Side::Below).width, 4);
    try {
        RowFor(looks, &Look::side, Side::Right);
        FAIL();
    } catch (const Error& error) {
        EXPECT_TRUE(std::string(error.what()).ends_with("Look has no row for Right")) << error.what();
    }
}

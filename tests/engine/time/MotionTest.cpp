/*
 * Reads motions from JSON, samples their poses at chosen times, and expects an Error for malformed
 * tracks.
 */
#include "time/Motion.h"

#include <gtest/gtest.h>

#include "base/Error.h"
#include "base/Records.h"

using namespace engine;

TEST(MotionTest, TracksAddMultiplyAndSwitch) {
    const auto motion = FromJson<Motion>(R"({
        "length": 2, "end": 1.5,
        ".": {"x": [[0, 10], [1, 20], [2, 0, "in-quad"]], "rotate": [[0.5, 45]],
              "scale": [[0, 1], [2, 2]], "scaleX": [[0, 0.5]], "alpha": [[0, 0], [2, 1]],
              "picture": [[1, "happy"], [2, "sad"]], "show": [[0.5, false], [1, true]]},
        "head": {"y": [[0, 3]]}})");
    EXPECT_EQ(motion.length, 2);
    EXPECT_EQ(motion.end, 1.5f);
    ASSERT_EQ(motion.parts.size(), 2u);
    EXPECT_EQ(motion.parts[1].name, "head");
    EXPECT_EQ(motion.pictures, (std::vector<std::string>{"happy", "sad"}));
    const Motion::Part& self = motion.parts[0];
    // Before its first key a number track already gives that key's value, so rotate is 45 at 0,
    // while show counts as true and picture as -1.
    EXPECT_EQ(self.At(0), (Pose{{10, 0}, 45, {0.5f, 1}, 0, true, -1}));
    EXPECT_EQ(self.At(0.5f), (Pose{{15, 0}, 45, {0.625f, 1.25f}, 0.25f, false, -1}));
    // Halfway through the in-quad segment x is 20 - 20 * 0.5 * 0.5 = 15. The scale is 1.75, and
    // scaleX multiplies only its x, giving 0.875.
    EXPECT_EQ(self.At(1.5f), (Pose{{15, 0}, 45, {0.875f, 1.75f}, 0.75f, true, 0}));
    EXPECT_EQ(self.At(9), (Pose{{0, 0}, 45, {1, 2}, 1, true, 1}));
}

TEST(MotionTest, RefusesWhatMakesNoSense) {
    for (const char* track : {R"("x": [])", R"("x": [[0, "a"]])", R"("x": [[1, 0], [0, 0]])", R"("size": [[0, 1]])",
                              R"("x": [[0, 1, "quick"]])", R"("show": [[0, 1]])", R"("x": 3)"})
        EXPECT_THROW(FromJson<Motion>(R"({"length": 1, ".": {)" + std::string(track) + "}}"), Error) << track;
    EXPECT_THROW(FromJson<Motion>("{}"), Error);
}

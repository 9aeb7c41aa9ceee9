/*
 * Checks skeletons from their JSON source to what they put on the screen. The bear is read with
 * made-up pictures and shown by a view, and Recorder turns its drawing into lines of name, middle
 * and alpha that can be worked out by hand. The later tests cover skins, the refusal of bad names
 * and structures, and ResolveSkeleton, which merges a source with those it builds on before it is
 * read.
 */
#include "skeleton/Skeleton.h"

#include <gtest/gtest.h>

#include "base/Error.h"
#include "scene/App.h"
#include "skeleton/SkeletonSource.h"
#include "skeleton/SkeletonTemplate.h"
#include "skeleton/SkeletonView.h"

using namespace engine;

namespace {

// Stands in for the picture loader. Pictures measure 20 by 10, so a pivot at the lower edge moves
// the middle up by 5; for "missing" there is none.
SpritePtr Picture(const std::string& name) {
    if (name == "missing") return nullptr;
    const auto sprite = std::make_shared<Sprite>();
    sprite->name = name;
    sprite->rect = {0, 0, 20, 10};
    if (name == "cap") sprite->pivot = {0, 0};
    return sprite;
}

/// Writes down what is drawn: name, the middle of the picture, alpha.
struct Recorder final : Painter {
    std::vector<std::string> drawn;
    // Begins with one identity matrix, so back() is valid before the first push. Pushes multiply
    // onto it, which makes the last entry the full transform.
    std::vector<Matrix> places{{}};

    void Draw(const Sprite& sprite, Rect to, Color color) override {
        // The middle stays meaningful under rotation, where a corner would not. Rounding hides
        // small float errors.
        const Vec2 at = places.back().Apply(to.Center());
        drawn.push_back(sprite.name + " " + std::to_string(std::lround(at.x)) + " " +
                        std::to_string(std::lround(at.y)) + " " + std::to_string(color.a));
    }
    void Draw(std::span<const Vertex>, std::span<const std::uint16_t>, const std::shared_ptr<const Texture>&,
              Blend) override {}
    void PushTransform(const Matrix& transform) override { places.push_back(places.back() * transform); }
    void PopTransform() override { places.pop_back(); }
    float Density() const override { return 1; }
    Vec2 ToPixelGrid(Vec2 point) const override { return point; }
};

// The arm hangs on the body but is listed before it: the list gives the order of drawing, "in"
// gives the parent. Keys are pairs of time and value.
constexpr const char* bear = R"({
    "size": [320, 460],
    "parts": [{"name": "arm", "in": "body", "picture": "arm", "at": [10, 0]},
              {"name": "body", "picture": "coat", "at": [0, 100]},
              {"name": "head", "in": "body", "picture": "face", "at": [0, 50], "pivot": [0.5, 0]},
              {"name": "hat", "in": "head", "picture": "missing"}],
    "skins": {"winter": {"coat": "fur", "face_happy": "face_cold"}, "summer": {"arm": "", "missing": "cap"}},
    "animations": {
        "turn": {"length": 1, "body": {"rotate": [[0, 90]], "alpha": [[0, 0.5]]}},
        "smile": {"length": 1, ".": {"x": [[0, 0], [1, 100]]}, "head": {"picture": [[0.5, "face_happy"]]},
                  "arm": {"show": [[0.5, false]]}}}})";

struct SkeletonTest : testing::Test {
    App app;
    SkeletonPtr skeleton = Skeleton::Read("bear", bear, Picture);
    Ref<SkeletonView> view = SkeletonTemplate(skeleton).Make(SceneObject::Make("canvas"))->Get<SkeletonView>();

    std::vector<std::string> Drawn() {
        Recorder recorder;
        view->Draw(recorder);
        return recorder.drawn;
    }
    using Lines = std::vector<std::string>;
};

}  // namespace

TEST_F(SkeletonTest, PartsHangOnEachOtherAndAreDrawnInTheirOrder) {
    EXPECT_EQ(view->Owner().Size(), (Vec2{320, 460}));
    // The arm is 10 to the right of the body at (0, 100). The head sits 50 above it and its pivot
    // is at the lower edge, so its middle is at 100 + 50 + 5 = 155. The hat has no picture and
    // leaves no line.
    EXPECT_EQ(Drawn(), (Lines{"arm 10 100 255", "coat 0 100 255", "face 0 155 255"}));
    view->Set("turn", true);
    // Turned by 90 degrees, the arm's (10, 0) becomes (0, 10) and the head's (0, 55) becomes (-55,
    // 0). Half of 255 rounds to 128, and the body's alpha passes to its children.
    EXPECT_EQ(Drawn(), (Lines{"arm 0 110 128", "coat 0 100 128", "face -55 100 128"}));
    view->color = Color{255, 255, 255, 128};
    view->Set("smile", true).time = 0.75f;
    // At 0.75 the whole figure has moved 75, the face is exchanged and the arm hidden, both since
    // 0.5. The 128 now comes from the view's colour; nothing of "turn" remains.
    EXPECT_EQ(Drawn(), (Lines{"coat 75 100 128", "face_happy 75 155 128"}));
    view->Clear();
    // Clear() ends the animation but leaves the last pose standing, so the arm stays hidden until
    // SetupPose().
    EXPECT_EQ(Drawn().size(), 2u);
    view->SetupPose();
    EXPECT_EQ(Drawn(), (Lines{"arm 10 100 128", "coat 0 100 128", "face 0 155 128"}));
}

TEST_F(SkeletonTest, ASkinExchangesPictures) {
    view->SetSkin("winter");
    view->Set("smile", false).time = 0.5f;
    // A key applies from its very time on. The skin is asked last, so the picture the animation
    // puts in, "face_happy", is exchanged too.
    EXPECT_EQ(Drawn(), (Lines{"fur 50 100 255", "face_cold 50 155 255"}));
    const auto copy = view->Owner().Clone()->Get<SkeletonView>();
    EXPECT_EQ(copy->GetSkeleton(), skeleton);
    Recorder recorder;
    copy->Draw(recorder);
    // The clone shares the skeleton and keeps the skin, but not the animation: the arm is back as
    // the first line and the coat stands at 0 again.
    EXPECT_EQ(recorder.drawn[1], "fur 0 100 255");
}

TEST_F(SkeletonTest, ASkinMayLeavePicturesOutOrAddThem) {
    view->SetSkin("summer");
    // The skin takes the arm away and gives the hat a picture. With its pivot in the corner, the
    // cap's middle is 10 right of and 5 above the head's origin at (0, 150).
    EXPECT_EQ(Drawn(), (Lines{"coat 0 100 255", "face 0 155 255", "cap 10 155 255"}));  // a cap has its own pivot
}

TEST_F(SkeletonTest, UnknownNamesAreRefusedNamingTheSkeleton) {
    for (const auto& wrong : std::vector<std::function<void()>>{
             [&] { view->Set("smiel", true); }, [&] { view->Add("jump", true); }, [&] { view->SetSkin("spring"); }}) {
        try {
            wrong();
            FAIL();
        } catch (const Error& error) {
            EXPECT_NE(std::string(error.what()).find("\"bear\""), std::string::npos) << error.what();
        }
    }
    // Refused are parts that hang on each other in a ring, a parent that does not exist, and an
    // animation of an unknown part.
    for (const char* source : {R"({"parts": [{"name": "a", "in": "b"}, {"name": "b", "in": "a"}]})",
                               R"({"parts": [{"name": "a", "in": "c"}]})",
                               R"({"animations": {"run": {"length": 1, "leg": {"x": [[0, 0]]}}}})"})
        EXPECT_THROW(Skeleton::Read("broken", source, Picture), Error) << source;
}

TEST(SkeletonSourceTest, TakesFromOtherSkeletonsAndSharedMotions) {
    // The first function gives skeletons by name, the second a shared motion. "ring" is like
    // itself.
    const SkeletonSources sources{
        [](const std::string& name) {
            return ParseJson(name == "ring" ? R"({"like": "ring"})" : R"({"size": [10, 20],
                      "parts": [{"name": "body", "picture": "coat"}, {"name": "head", "picture": "face", "at": [0, 5]}],
                      "skins": {"a": {"coat": "red"}, "b": {}},
                      "animations": {"hop": {"use": "jump"}, "idle": {"length": 1}}})");
        },
        [](const std::string&) {
            return ParseJson(
                R"({"length": 0.4, "end": 0.2, ".": {"y": [[0, 0], [0.3, 9, "out-quad"]], "x": [[0, 1]]}})");
        }};
    const JsonValue source = ParseJson(R"({"like": "person",
        "parts": [{"name": "head", "picture": "fox"}, {"name": "hat"}],
        "skins": {"a": {"coat": "blue"}},
        "animations": {"happy": {"length": 0.8, "use": "jump", ".": {"x": [[0, 2]]}, "head": {"rotate": [[0, 5]]}}}})");
    // Parts are merged by name: the head takes the fox but keeps its place, and the new hat goes
    // to the end. "happy" lasts 0.8 where the motion has 0.4, so the motion's times double (0.2 to
    // 0.4, 0.3 to 0.6) while its values stay; its own "x" track replaces the motion's.
    EXPECT_EQ(ToText(ResolveSkeleton(source, sources)), ToText(ParseJson(R"({"size": [10, 20],
        "parts": [{"name": "body", "picture": "coat"}, {"name": "head", "picture": "fox", "at": [0, 5]}, {"name": "hat"}],
        "skins": {"a": {"coat": "blue"}, "b": {}},
        "animations": {
            "hop": {"length": 0.4, "end": 0.2, ".": {"y": [[0, 0], [0.3, 9, "out-quad"]], "x": [[0, 1]]}},
            "idle": {"length": 1},
            "happy": {"length": 0.8, "end": 0.4, ".": {"y": [[0, 0], [0.6, 9, "out-quad"]], "x": [[0, 2]]},
                      "head": {"rotate": [[0, 5]]}}}})")));
    // A source that leads back to itself must end in an error, not in endless recursion.
    EXPECT_THROW(ResolveSkeleton(ParseJson(R"({"like": "ring"})"), sources), Error);
}

/*
 * Feeds keys, text and taps to a text field on a canvas and checks its text and the order of its
 * events. The fixture's handlers append to heard, and Heard hands that record out and empties it,
 * so a check sees just what happened since the last one. A button beside the field serves to take
 * the focus away.
 */
#include "ui/InputField.h"

#include <gtest/gtest.h>

#include "input/Device.h"
#include "support/TestApp.h"
#include "ui/Button.h"
#include "ui/Canvas.h"
#include "ui/Text.h"

using namespace engine;

namespace {

struct InputFieldTest : testing::Test {
    TestApp t;
    Ref<SceneObject> canvas = SceneObject::Make("canvas");
    Ref<SceneObject> placeholder;
    Ref<InputField> field;
    std::string heard;

    InputFieldTest() {
        canvas->Add<Canvas>();
        const auto object = SceneObject::Make("field", canvas);
        SceneObject::Make("label", object)->Add<Text>();
        placeholder = SceneObject::Make("placeholder", object);
        field = object->Add<InputField>();
        field->Changed.Add([this](const std::string& text) { heard += "changed:" + text + " "; });
        field->Submitted.Add([this](const std::string& text) { heard += "submitted:" + text + " "; });
        field->EndEdit.Add([this](const std::string& text) { heard += "end:" + text + " "; });
        const auto other = SceneObject::Make("other", canvas)->Add<Button>();
        other->Owner().SetLocalPosition({300, 0});
        other->Clicked.Add([this] { heard += "other "; });
    }
    std::string Heard() { return std::exchange(heard, {}); }
};

}  // namespace

TEST_F(InputFieldTest, ItTakesKeysWhileItIsInFocus) {
    t.Type("lost");
    EXPECT_EQ(field->Get(), "");
    EXPECT_TRUE(placeholder->IsActive());
    t.Tap("field");
    t.Type("Fox");
    EXPECT_FALSE(placeholder->IsActive());
    // The three letters arrive as one text, hence a single change.
    EXPECT_EQ(Heard(), "changed:Fox ");
    t.Tap("other");
    // The field ends its edit before the button hears the tap.
    EXPECT_EQ(Heard(), "end:Fox other ");
    field->Focus();
    t.Key(Key::Return);
    EXPECT_EQ(Heard(), "submitted:Fox end:Fox ");
    t.Type("lost");
    EXPECT_EQ(field->Get(), "Fox");
}

TEST_F(InputFieldTest, KeysMoveTheCaretAndErase) {
    field->SetText("añ😀c");
    field->Focus();
    using enum Key;
    // From the end, Left and Backspace remove the whole emoji. Home, Right and Delete then remove
    // the ñ and leave the caret between a and c.
    for (const Key key : {Left, Backspace, Home, Right, Delete}) t.Key(key);
    t.Type("b");
    EXPECT_EQ(field->Get(), "abc");
    // The third Left and the Backspace meet the start, Right and Delete the end, and they change
    // nothing. The line break and tab typed next are dropped.
    for (const Key key : {Left, Left, Left, Backspace, End, Right, Delete}) t.Key(key);
    t.Type("d\n\te");
    EXPECT_EQ(field->Get(), "abcde");

    Device::SetClipboard("12");
    Input::Feed({.kind = InputEvent::Kind::KeyDown, .key = Control});
    t.Key(Key('v'));
    EXPECT_EQ(field->Get(), "abcde12");
}

TEST_F(InputFieldTest, TheLimitCountsUtf16Units) {
    field->limit = 4;
    field->SetText("abcdef");
    EXPECT_EQ(field->Get(), "abcd");
    field->SetText("abc");
    field->Focus();
    t.Type("😀");  // two units
    // Three letters and two units make 5, over the limit of 4, so the character is refused whole
    // rather than cut in half.
    EXPECT_EQ(field->Get(), "abc");
    t.Key(Key::Backspace);
    t.Type("😀x");
    EXPECT_EQ(field->Get(), "ab😀");
}

TEST_F(InputFieldTest, HandlersMayChangeTheTextAndHideTheField) {
    field->Changed.Add([this](const std::string& text) {
        if (text == "bad") field->SetText("***");
    });
    field->Focus();
    t.Type("bad");
    EXPECT_EQ(field->Get(), "***");
    Heard();
    field->RemoveHandlers();
    field->Submitted.Add([this](const std::string&) { field->Owner().SetActive(false); });
    field->EndEdit.Add([this](const std::string&) { heard += "end"; });
    // Return submits, the handler hides the field, and the end of the edit must still be heard
    // just once.
    t.Key(Key::Return);
    EXPECT_EQ(Heard(), "end");
}

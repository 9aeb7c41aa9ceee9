/*
 * Checks that answers wait for a later frame, keep their order and don't outlive the app. The
 * tests queue callbacks with Answer, run frames one at a time and compare what was heard.
 */
#include "services/Answers.h"

#include "services/Alert.h"
#include "services/ServicesTest.h"

using namespace services;

struct AnswersTest : ServicesTest {};

TEST_F(AnswersTest, ComeInTheInputPhaseOfALaterFrame) {
    engine::App::Inputs->Add([this] { heard.push_back("inputs"); });
    Answer([this] {
        heard.push_back("one");
        // Asked for during the answers of one frame, it must wait for the next, so answers that
        // ask again can't hold up a frame.
        Answer([this] { heard.push_back("asked by one"); });
    });
    // The error is reported by the app, and "two" still gets its turn after it.
    Answer([] { throw std::runtime_error("ends this answer only"); });
    Answer([this] { heard.push_back("two"); });
    Answer([this] { heard.push_back("late"); }, 0.04);
    EXPECT_EQ(heard, Lines{});
    Frames(1);
    EXPECT_EQ(Take(), (Lines{"inputs", "one", "two"}));
    EXPECT_EQ(app->TakeErrors(), Lines{"ends this answer only"});
    Frames(1);
    EXPECT_EQ(Take(), (Lines{"inputs", "asked by one"}));
    Frames(1);
    EXPECT_EQ(Take(), (Lines{"inputs", "late"}));
}

TEST_F(AnswersTest, AFreshAppOwesNothing) {
    Answer([this] { heard.push_back("old"); });
    Restart();
    Frames(2);
    EXPECT_EQ(heard, Lines{});
}

TEST_F(AnswersTest, AnotherServiceTakesThePlaceOfTheStandIn) {
    struct Silent : Alert {
        void Show(const std::string&, const std::string&, const std::vector<std::string>&, std::function<void(int)>,
                  bool) override {}
    };
    Alert& standIn = Alert::Instance();
    // Its answer is still on the way when the other service takes over, and it has to arrive all
    // the same.
    standIn.Show("Old", "", {"OK"}, [this](int) { heard.push_back("old"); });
    Alert::Use(std::make_unique<Silent>());
    EXPECT_NE(&Alert::Instance(), &standIn);
    EXPECT_EQ(Answers(), Lines{"old"});
    Restart();
    EXPECT_FALSE(dynamic_cast<Silent*>(&Alert::Instance()));
}

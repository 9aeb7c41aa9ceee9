/*
 * Runs a table of texts through the filter and compares each whole result. A row names the
 * categories and the word lists that are to count, and the lists come from a document the fixture
 * writes before the filter is asked for.
 */
#include "services/WordFilter.h"

#include "services/ServicesTest.h"

using namespace services;

struct WordFilterTest : ServicesTest {
    WordFilterTest() { File("words", R"({"English": ["darn", "son of a gun"], "German": ["mist", "übel"]})"); }
};

TEST_F(WordFilterTest, ReplacesOnlyWhatIsAskedFor) {
    const WordFilter& filter = WordFilter::Instance();
    const Lines all = filter.Sources();
    EXPECT_EQ(all, (Lines{"English", "German"}));
    constexpr int every = WordFilter::BadWords | WordFilter::DomainNames | WordFilter::ExcessiveCapitals |
                          WordFilter::ExcessivePunctuation;
    // Bad words match as whole words in either case, so "Darning" stays, and a phrase becomes a
    // single "***". They need both their category and their list. Six exclamation marks shrink to
    // three while four emoji stay, and short capitals such as "BBQ OK" are not lowered.
    const struct {
        const char* text;
        int categories;
        Lines sources;
        const char* clean;
    } cases[] = {
        {"Darn, you Son of a Gun! Darning is fine", every, all, "***, you ***! Darning is fine"},
        {"ÜBEL mist", WordFilter::BadWords, {"German"}, "*** ***"},
        {"darn mist", WordFilter::BadWords, {"German"}, "darn ***"},
        {"darn mist", WordFilter::BadWords, {}, "darn mist"},
        {"darn", WordFilter::DomainNames, all, "darn"},
        {"see www.free-gems.com/now?x=1 or not. Me too", every, all, "see *** or not. Me too"},
        {"HELP ME PLEASE", every, all, "help me please"},
        {"BBQ OK", every, all, "BBQ OK"},
        {"wow!!!!!! 🎉🎉🎉🎉", every, all, "wow!!! 🎉🎉🎉🎉"},
        {"", every, all, ""},
    };
    for (const auto& c : cases) EXPECT_EQ(filter.Replace(c.text, c.categories, c.sources), c.clean) << c.text;
}

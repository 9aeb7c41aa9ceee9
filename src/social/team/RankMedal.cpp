/*
 * Lights the medal of a place, if it has one, and writes the place counted from 1.
 */
#include "social/team/RankMedal.h"

ENGINE_COMPONENT(RankMedal);

void RankMedal::Show(int position) {
    for (int place = 0; place < medals.Count(); ++place) medals[place]->SetActive(place == position);
    // With three medals, position 2 is the last at the top and reads "3"; position 3 goes to the
    // plain text as "4".
    const bool isTop = position >= 0 && position < medals.Count();
    txtRankTop->Owner().SetActive(isTop);
    txtRankNormal->Owner().SetActive(!isTop);
    (isTop ? txtRankTop : txtRankNormal)->SetText(std::to_string(position + 1));
}

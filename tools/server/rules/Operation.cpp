/*
 * Joins the tables of the ten features into one list, in the order written here; it is built at
 * the first call and kept from then on.
 */
#include "server/rules/Operation.h"

const std::vector<Operation>& Operation::All() {
    static const auto all = [] {
        std::vector<Operation> joined;
        for (const auto& feature :
             {SignInOperations(), SaveOperations(), PlaceOperations(), ProfileOperations(), PlayerOperations(),
              TeamOperations(), LevelScoreOperations(), EventOperations(), MailOperations(), PopupOperations()})
            joined.insert(joined.end(), feature.begin(), feature.end());
        return joined;
    }();
    return all;
}

#include "persistence/Earnings.h"

#include "ui/Converter.h"

// clang-format off
const std::vector<Earnable> earnables = {
    // what                     ship  decimals
    //  after time away, in the arcade
    {&Earnings::operations,     5,    WholeNumber,
        {"OperationsOfflineGainsText", "Mining operations"}, {"OperationsRewardGainsText", "OPERATIONS"}},
    {&Earnings::shards,         5,    TwoDecimals,
        {"ShardsOfflineGainsText", "Shards"}, {"ShardsRewardGainsText", "SHARDS"}},
    {&Earnings::studies,        6,    WholeNumber,
        {"StudyCompletedOfflineGainsText", "Studies"}, {"StudyCompletedRewardGainsText", "STUDIES"}},
    {&Earnings::researchPoints, 6,    TwoDecimals,
        {"ResearchPointsOfflineGainsText", "Research points"}, {"ResearchPointsRewardGainsText", "RP"}},
    {&Earnings::missions,       7,    WholeNumber,
        {"AcademyMissionsOfflineText", "Missions"}, {"AcademyMissionsRewardText", "MISSIONS"}},
    {&Earnings::academyPoints,  7,    TwoDecimals,
        {"AcademyAPOfflineText", "Academy points"}, {"AcademyAPGainRewardText", "AP"}},
    {&Earnings::projects,       7,    WholeNumber,
        {"AcademyProjectsOfflineText", "Projects completed"}, {"AcademyProjectRewardText", "PROJECT(S)"}, true},
};
// clang-format on

Earnings& Earnings::operator+=(const Earnings& more) {
    for (int mark = 1; mark <= markCount; ++mark)
        made[mark] += more.made[mark];
    for (const Earnable& one : earnables)
        this->*one.amount += more.*one.amount;
    modPoints += more.modPoints;
    loops += more.loops;
    return *this;
}

#pragma once

#include "base/Numbered.h"
#include "mechanisms/Component.h"
#include "mechanisms/Targets.h"

// Every mission teaches something. What all have learned raises the mastery level, and that five bonuses.
class MissionMastery : public Component {
public:
    explicit MissionMastery(Game& game);

    void CheckMasteryLevelUp();
    BigDouble MasteryXPGoal() const;
    BigDouble XPBonus() const; // of every mission

private:
    struct Row {
        const char* exponent; // the name of its tuning value
        Targets raises;
        float growth;    // a level
        int requirement; // the level that opens it
    };
    static constexpr int rowCount = 5;

    void Show();
    bool IsOpen(int row) const { return MM.MasteryLevelNew >= rows[row].requirement; }
    BigDouble Bonus(int row) const;
    Routine MasteryLevelUpEnum();

    Numbered<Row, rowCount> rows;
    float MasteryBaseXPGoal = 100;
    float MasteryXPExponent = 25;
    Routine levelUp;
};

#pragma once

#include "navigation/SortedList.h"
#include "research/Researches.h"

// The 80 researches. The player selects one, and each tick drains a part of the research points into it until its next level
// is paid; then he selects again. The levels of all together open one after the other. Only the Ouroboros takes them away.
class ResearchUpgrades : public Component {
public:
    explicit ResearchUpgrades(Game& game);

    void ResearchInitiator();
    void ToggleDrain(int research);
    void TheRPDrainer();
    void LoopReset() { justReached = 0; }

    BigDouble FinalRUCost(int research) const;
    int TotalResearchLevels() const;
    int FinalFullyCompletedResearches() const;
    bool CanResearch(int research) const;
    std::string ReachedText(int research) const; // of its last level, which it must have
    std::string GainedText(int research) const;

    SortedList list;

private:
    // A target with the researches that raise it.
    struct Effect {
        Target target;
        std::vector<int> researches;
    };

    void DeclareTuning();
    void DeclareBonuses();

    // In ResearchTexts.cpp
    void ShowLevel(int research, int level);
    void ShowResearches();
    void ShowTotals();
    std::string ReplacedText(int research) const;
    std::string GainText(int research) const;
    double SecondsLeft(int research) const;
    int NextLevel(int research) const { return std::min(Level(research) + 1, MaxResearchLevel(research)); } // or its last

    const Effect& EffectOn(Target target) const;
    int Latest(const Effect& effect) const; // of its researches that have a level; 0: none
    BigDouble FinalBonus(const Effect& effect) const;
    BigDouble LoopsBonus(int research) const;

    int Level(int research) const;
    bool IsLocked(int research) const { return TotalResearchLevels() < researches[research].unlockAt; }
    bool IsCompleted(int research) const { return MM.RULevel[research] >= MaxResearchLevel(research); }
    bool IsIdle() const;
    BigDouble RPLeft(int research) const;
    void Select(int research); // 0: none
    void OnResearchCompletion(int research);

    Numbered<Research, researchCount> researches = startResearches;
    std::vector<Effect> effects;
    int justReached = 0; // the research whose level ended the selection, until the next one
};

#pragma once

// How many there are of what the save, several features and the pages know by number.
constexpr int markCount = 8;
constexpr int freeMarks = 3; // that no modifier opens
constexpr int techUpgradeCount = 2 * markCount;

constexpr int shipCount = 8;
constexpr int treeCount = 7; // ship 8 has no installs
constexpr int installCount = 11;

// Automations are numbered by what they buy: marks, tech hardware, tech software, crews, the laboratory.
constexpr int lastHardwareAutomation = 2 * markCount, lastTechAutomation = lastHardwareAutomation + markCount,
              lastCrewAutomation = lastTechAutomation + shipCount, automationCount = lastCrewAutomation + 3;

constexpr int milestoneCount = 29; // of shard mining
constexpr int blueprintMilestoneCount = 33;
constexpr int researchCount = 80;

constexpr int planetCount = 3, campaignCount = 8, farmCount = 3, unitCount = 4;
constexpr int projectCount = 9;
constexpr int badgeCount = 11;
constexpr int pieceCount = 22, setCount = 5;

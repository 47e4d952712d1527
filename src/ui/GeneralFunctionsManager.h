#pragma once

#include "base/BigDouble.h"
#include "mechanisms/Events.h"

#include <functional>
#include <vector>

// How far a bar is filled: nothing below a thousandth, and never more than all.
double BigDoubleFill(const BigDouble& value, const BigDouble& goal);

// The whole percents reached: 100 only once the goal is.
BigDouble WholePercent(const BigDouble& value, const BigDouble& goal);

// Of the rows from 1 to the last one: how many something holds for, and which.
int HowMany(int last, const std::function<bool(int row)>& holds);
std::vector<int> Which(int last, const std::function<bool(int row)>& holds);

// How many rows a list shows: up to the one behind the last that is open. What comes next, and not all that will ever come.
int Listed(int rows, const std::function<bool(int row)>& isOpen);

enum class Gain { Tokens, Diamonds, LevelPoints, ArcadePoints, Life, ModPoints, ShardLevels, GearLevels };

// Tells of a gain for a moment: "+25 TOKENS". Its name is the gain's sign.
Event PopUp(Gain gain, const BigDouble& amount);
std::string SignOf(Gain gain); // the name of a picture

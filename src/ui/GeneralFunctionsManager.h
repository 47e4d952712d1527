#pragma once

#include "base/BigDouble.h"
#include "mechanisms/Events.h"

// How far a bar is filled: nothing below a thousandth, and never more than all.
double BigDoubleFill(const BigDouble& value, const BigDouble& goal);

// The whole percents reached: 100 only once the goal is.
BigDouble WholePercent(const BigDouble& value, const BigDouble& goal);

enum class Gain { Tokens, Diamonds, LevelPoints, ArcadePoints, Life, ModPoints, Levels };

// Tells of a gain for a moment: "+25 TOKENS". The front end knows the icon and the colour by the gain's name.
Event PopUp(Gain gain, const BigDouble& amount);

#pragma once

#include "base/BigDouble.h"

#include <string>

// The one number format of the game: "999.50" or "999", "1.00k", "482.61m", "5.00e40".
// The flag matters below 1,000 only: there a number keeps its decimals or is shown whole, in groups of three digits.
enum Decimals : bool { WholeNumber, TwoDecimals };

std::string GetNumberIntoString(double value, Decimals decimals);
std::string GetNumberIntoStringThreeDecimals(double value, Decimals decimals); // in steps of a thousand up to "qu" only

// Any number, also those that no double can hold.
std::string Display(const BigDouble& value, Decimals decimals);
std::string DisplayAsNeeded(const BigDouble& value); // with decimals only if it has some

std::string Fixed(double value, int decimals); // without groups and suffix
std::string Shortest(float value);             // with the digits that tell it from all others: "1.05"

// A small number with the decimals that it needs, three at most, so without the noise of single precision: "8", "7.9".
std::string Plain(double value);

// Hours, minutes and seconds: "01:02:05", and "100:00:00" after a while.
std::string ConvertSecondsToTimeFormat(float seconds);
std::string TimeLeftText(double seconds);      // the same without a sign, and with two digits of hours at most
std::string ShortTimeLeftText(double seconds); // and without hours while there are none

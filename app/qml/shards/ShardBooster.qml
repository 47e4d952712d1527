import Quorbs

// The booster, over the mine.
Booster {}

import Quorbs

// The booster, over the laboratory.
Booster {}

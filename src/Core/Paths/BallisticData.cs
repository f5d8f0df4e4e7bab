namespace DefaultUtils;

/// A throw: metres a second upwards, and how fast that is lost.
public readonly record struct BallisticData(float InitialVerticalSpeed, float Gravity);

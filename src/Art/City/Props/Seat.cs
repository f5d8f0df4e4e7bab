namespace Art.City;

/// A place at a thing for a person, and the probability that it is taken.
public readonly record struct Seat(Vector3 At, float Heading, float Share, Pastime Pastime = Pastime.Sit);

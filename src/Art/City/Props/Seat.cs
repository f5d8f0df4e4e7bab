namespace Art.City;

/// Where somebody may be found at a thing, and how often.
public readonly record struct Seat(Vector3 At, float Heading, float Share, Pastime Pastime = Pastime.Sit);

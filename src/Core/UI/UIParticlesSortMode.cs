namespace DefaultUtils;

/// Which particles cover the others.
public enum UIParticlesSortMode
{
    None,
    OldestInFront,
    YoungestInFront,
}

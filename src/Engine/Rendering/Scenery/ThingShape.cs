namespace Engine.Rendering;

/// What part of its box a thing fills, as far as it may hide the hero.
public enum ThingShape
{
    /// As wide at its foot as above, like cars, people and counters.
    Low,

    /// A trunk and a crown.
    Tall,

    /// A wedge with its foot ahead.
    Stairs,
}

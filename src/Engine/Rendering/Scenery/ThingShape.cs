namespace Engine.Rendering;

/// The part of its box that a thing fills.
public enum ThingShape
{
    /// As wide at the foot as above, like cars, people and counters.
    Low,

    /// A trunk and a crown.
    Tall,

    /// A wedge with its foot ahead.
    Stairs,
}

namespace Art.Sounds;

/// A sound as a designer writes it down.
public sealed record Recipe
{
    /// How loud it is heard, in decibels below the loudest that a speaker can do.
    public float Level { get; init; } = -20;

    public int Takes { get; init; } = 3;

    /// `street 0.2`: where it sounds, and how much of that is heard.
    public string? Room { get; init; }

    /// For sounds that have no place in the world: both ears hear them differently.
    public bool Wide { get; init; }

    /// Milliseconds after which it starts again without a seam; 0 for what sounds once.
    public float Loop { get; init; }

    /// One take for each of these notes.
    public string? Notes { get; init; }

    public Order Order { get; init; }

    public string[] Layers { get; init; } = [];
}

namespace Art.Sounds;

/// A sound as a designer writes it down.
public sealed record Recipe
{
    /// How loud the sound is heard, in decibels below the loudest that a speaker can do.
    public float Level { get; init; } = -20;

    public int Takes { get; init; } = 3;

    /// The room in which it sounds, and how much of that is heard, as in `street 0.2`.
    public string? Room { get; init; }

    /// Whether both ears hear it differently: for sounds that have no place in the world.
    public bool Wide { get; init; }

    /// Milliseconds after which it starts again without a seam; 0 for what sounds once.
    public float Loop { get; init; }

    /// The notes of its takes, one for each.
    public string? Notes { get; init; }

    public Order Order { get; init; }

    public string[] Layers { get; init; } = [];
}

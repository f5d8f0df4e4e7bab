namespace Art.Sounds;

/// A sound as a designer writes it.
public sealed record Recipe
{
    /// The loudness in decibels, relative to the loudest possible signal.
    public float Level { get; init; } = -20;

    public int Takes { get; init; } = 3;

    /// The room and the strength of its echo, as in `street 0.2`.
    public string? Room { get; init; }

    /// Whether the sound differs between both ears. For sounds without a place in the world.
    public bool Wide { get; init; }

    /// The length in milliseconds of a sound that repeats seamlessly; 0 for a single sound.
    public float Loop { get; init; }

    /// The notes of its takes, one for each take.
    public string? Notes { get; init; }

    public Order Order { get; init; }

    public string[] Layers { get; init; } = [];
}

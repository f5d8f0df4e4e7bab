namespace Art.Sounds;

/// One playing of a layer, with its random numbers and, for instruments, the note.
public sealed class Take(Dice dice)
{
    public Dice Dice => dice;
    public Glide Note { get; init; } = Glide.Still(440);

    /// Milliseconds for which the note is held.
    public float Hold { get; init; } = 300;

    /// How hard it is played, 0 to 1.
    public float Force { get; init; } = 1;

    /// The length of the layer that is being made, in samples.
    public int Length { get; set; }

    /// The number of samples by which a loop starts early, so that filters already ring at its start.
    public int WarmUp { get; set; }

    public bool Loops { get; init; }

    /// The nearest frequency that fits a whole number of times into a loop.
    public float Fit(float frequency)
    {
        if (!Loops)
        {
            return frequency;
        }

        var turns = frequency * Length / Rate.PerSecond;
        return MathF.Max(1, MathF.Round(turns)) * Rate.PerSecond / Length;
    }
}

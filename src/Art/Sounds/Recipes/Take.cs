namespace Art.Sounds;

/// One time that a layer is played: its dice and, for instruments, what is played on them.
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

    /// How many samples early a loop starts, so that filters already ring when it begins.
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

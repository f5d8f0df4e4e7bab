namespace Art.Sounds;

/// The background sound of a district.
public sealed record BedRecipe
{
    public float Seconds { get; init; } = 32;
    public float Level { get; init; } = -36;

    /// The continuous sounds.
    public required string[] Layers { get; init; }

    /// The occasional sounds. `5 Gull 4 2400` means five gulls, 4 dB louder than the continuous sounds, and so distant that nothing above
    /// 2400 Hz is heard. The name of a voice makes it mutter.
    public required string[] Things { get; init; }

    /// The room whose echo the occasional sounds have.
    public required string Room { get; init; }
}

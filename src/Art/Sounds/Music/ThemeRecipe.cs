namespace Art.Sounds;

/// A piece of music as it is written down.
///
/// A bar always lasts as long, and what stands in it shares its time evenly: four words walk, twelve swing, seven
/// stumble. The words:
///
///   1 .. 7     a step of the mode; ' an octave up, , one down
///   a b c d    a voice of the chord, from below; e and g are a and c an octave higher
///   *  =       the whole chord: struck, or held while its voices change
///   r t f o    root, third, fifth, octave of the chord, for a bass
///   x          a beat
///   .          goes on      -  is silent
///   !  ?       louder, softer, behind any of them
public sealed class ThemeRecipe : Asset
{
    public required string Mode { get; init; }
    public required string Form { get; init; }
    public string Room { get; init; } = "deck";

    /// The level in decibels: about 8 below a hit; a little less where nobody fights.
    public float Level { get; init; } = -22;

    /// How far every second sixteenth comes late, 0 to 0.3.
    public float Swing { get; init; }

    public required Dictionary<string, PartRecipe> Parts { get; init; }

    /// For each section its `chords` and what the parts play; what is shorter than the chords starts again.
    public required Dictionary<string, Dictionary<string, string>> Sections { get; init; }
}

public sealed record PartRecipe
{
    public required string Plays { get; init; }
    public int Octave { get; init; } = 4;
    public float Level { get; init; }
    public float Pan { get; init; }

    /// How much of the part the room answers.
    public float Room { get; init; } = 0.2f;

    /// The layer that the part belongs to: layers can be faded on their own.
    public int Layer { get; init; }
}

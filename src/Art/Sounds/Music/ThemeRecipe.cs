namespace Art.Sounds;

/// A piece of music as it is written down.
///
/// All bars have the same length, and the words in a bar share its time evenly: four words are quarters, sixteen are
/// sixteenths. The words:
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

    /// The level in decibels: about 8 below that of a hit; a little lower for scenes without fights.
    public float Level { get; init; } = -22;

    /// How late every second sixteenth is, 0 to 0.3.
    public float Swing { get; init; }

    public required Dictionary<string, PartRecipe> Parts { get; init; }

    /// For each section its `chords` and the text of each part. Parts that are shorter than the chords repeat.
    public required Dictionary<string, Dictionary<string, string>> Sections { get; init; }
}

public sealed record PartRecipe
{
    public required string Plays { get; init; }
    public int Octave { get; init; } = 4;
    public float Level { get; init; }
    public float Pan { get; init; }

    /// The strength of the room's echo for this part.
    public float Room { get; init; } = 0.2f;

    /// The layer of the part. Each layer can be faded separately.
    public int Layer { get; init; }
}

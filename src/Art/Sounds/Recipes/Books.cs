namespace Art.Sounds;

/// A group of effects.
public sealed class EffectBook : Asset
{
    /// The greatest random change of pitch, as a share. Sounds with notes of their own are always in tune.
    public float PitchSpread { get; init; }
    public required IReadOnlyDictionary<string, Recipe> Effects { get; init; }
}

/// The cries of all characters, each with its own voice: `Hurt` makes `VeziHurt` and `ZidavoHurt`.
public sealed class CryBook : Asset
{
    public required IReadOnlyDictionary<string, CryRecipe> Cries { get; init; }
}

public sealed class VoiceBook : Asset
{
    public required IReadOnlyDictionary<string, VoiceRecipe> Voices { get; init; }
}

public sealed class InstrumentBook : Asset
{
    public required IReadOnlyDictionary<string, InstrumentRecipe> Instruments { get; init; }
}

public sealed class BedBook : Asset
{
    public required IReadOnlyDictionary<string, BedRecipe> Beds { get; init; }
}

public sealed class SpaceBook : Asset
{
    public required IReadOnlyDictionary<string, SpaceRecipe> Spaces { get; init; }
}

public sealed class MaterialBook : Asset
{
    public required IReadOnlyDictionary<string, Resonance> Materials { get; init; }
}

namespace Art.Sounds;

/// Effects that belong together.
public sealed class EffectBook : Asset
{
    /// How much higher or lower the sounds may be each time, as a share; whatever has notes is always in tune.
    public float PitchSpread { get; init; }
    public required IReadOnlyDictionary<string, Recipe> Effects { get; init; }
}

/// The cries of everybody, each with their own throat: `Hurt` is heard as `VeziHurt` and `ZidavoHurt`.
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

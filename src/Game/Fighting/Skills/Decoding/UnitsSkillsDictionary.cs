/*
 * Picks the skill decoder, usage sequence and resources that belong to a unit. GetDecoder looks
 * for an entry with the unit's id and falls back to the default one.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// The in-game models of the player's learnt skills, for each unit preset.
public sealed class UnitsSkillsDictionary : Asset
{
    public UnitSkillsDecoder? DefaultDecoder { get; init; }
    public IReadOnlyList<UnitSkillsDecoder> SkinDecoders { get; init; } = [];

    public void BuildIndexes()
    {
        foreach (var unit in SkinDecoders)
            unit.Decoder?.BuildIndexes();
    }

    public UnitSkillsDecoder? GetDecoder(UnitPreset preset) => GetDecoder(preset.Id);

    /// <summary>
    /// The first entry with this id wins, even if its Decoder is null, because only Preset is
    /// compared. Null comes back only when no entry fits and there is no default.
    /// </summary>
    public UnitSkillsDecoder? GetDecoder(UnitId unitId) =>
        SkinDecoders.FirstOrDefault(decoder => decoder.Preset == unitId) ?? DefaultDecoder;
}

public sealed record UnitSkillsDecoder
{
    /// The kind of unit.
    public UnitId Preset { get; init; } = new();
    public SkillsDecoderConfiguration? Decoder { get; init; }
    public ActiveSkillsUsageSequence? ActiveSkillsSequence { get; init; }
    public SkillsResources? ActiveSkillsResources { get; init; }
}

namespace Korrin.Missions;

/// A line that the first enemy of a kind says in a fight, when the hero is near enough to read it.
public sealed record FoeShout
{
    public required UnitPreset Unit { get; init; }
    public required LocalizationId Message { get; init; }
}

public static class UnitVoices
{
    public static IUnit? FindSpeaker(this IEnumerable<IUnit> units, UnitPreset kind) =>
        units.FirstOrDefault(unit => unit.Stats.Preset.Id == kind.Id);

    /// Says lines one after the other, as long as the speaker exists.
    public static async Task SayAll(this IUiHintService hints, IUnit speaker, IReadOnlyList<LocalizationId> lines, CancellationToken token)
    {
        foreach (var line in lines)
            if (speaker.IsExist)
                await hints.SayAsync(speaker.Body.Transform, line, token);
        token.ThrowIfCancellationRequested();
    }
}

namespace Korrin.Missions;

/// Lets an enemy of a kind say something: whichever is there first, as soon as one is.
public sealed record EnemySaysMissionActionConfig : AbstractMissionActionConfig
{
    public required UnitPreset Unit { get; init; }
    public required LocalizationId Message { get; init; }

    /// Seconds after which nobody wants to hear it any more.
    public float Patience { get; init; } = 20;
    public override string Name => $"{Unit.Id} says {Message}";
}

public sealed class EnemySaysMissionAction(EnemySaysMissionActionConfig config, IActiveEnemyProvider enemies, IUiHintService hints)
    : MissionAction
{
    protected override void Invoke() => Say().Forget();

    private async Task Say()
    {
        IUnit? speaker = null;
        await Wait.Until(() => (speaker = enemies.FindSpeaker(config.Unit)) is not null, config.Patience);
        if (speaker is not null)
            await hints.SayAll(speaker, [config.Message], default);
    }
}

public static class UnitVoices
{
    public static IUnit? FindSpeaker(this IActiveEnemyProvider enemies, UnitPreset kind) =>
        enemies.AliveEnemies.FirstOrDefault(enemy => enemy.Stats.Preset.Id == kind.Id);

    /// Says lines one after the other, as long as the speaker is there.
    public static async Task SayAll(this IUiHintService hints, IUnit speaker, IReadOnlyList<LocalizationId> lines, CancellationToken token)
    {
        foreach (var line in lines)
            if (speaker.IsExist)
                await hints.SayAsync(speaker.Body.Transform, line, token);
        token.ThrowIfCancellationRequested();
    }
}

namespace Korrin.Missions;

/// Whoever of that kind is there first says it, as soon as one is.
public sealed record EnemySaysMissionActionConfig : AbstractMissionActionConfig
{
    public required UnitPreset Unit { get; init; }
    public required LocalizationId Message { get; init; }
    public override string Name => $"{Unit.Id} says {Message}";
}

public sealed class EnemySaysMissionAction(EnemySaysMissionActionConfig config, IActiveEnemyProvider enemies, IUiHintService hints) : MissionAction
{
    /// Seconds after which nobody wants to hear it any more.
    private const float Late = 20;

    protected override void Invoke() => Say().Forget();

    private async Task Say()
    {
        using var tooLate = new CancellationTokenSource();
        Routines.Start(CoroutineExtention.WaitAndStart(Late, () => tooLate.TryCancel()));
        try
        {
            await hints.SayAll(await enemies.WaitForSpeaker(config.Unit, tooLate.Token), [config.Message], default);
        }
        catch (OperationCanceledException) when (tooLate.IsCancellationRequested)
        {
            // Nobody came to say it.
        }
    }
}

public static class UnitVoices
{
    /// Seconds between two looks.
    private const float Look = 0.1f;

    public static async Task<IUnit> WaitForSpeaker(this IActiveEnemyProvider enemies, UnitPreset kind, CancellationToken token)
    {
        while (true)
        {
            if (enemies.AliveEnemies.FirstOrDefault(enemy => enemy.Stats.Preset.Id == kind.Id) is { } speaker) return speaker;
            await Wait.Seconds(Look).With(token);
        }
    }

    /// One after the other, as long as the unit is there.
    public static async Task SayAll(this IUiHintService hints, IUnit speaker, IReadOnlyList<LocalizationId> lines, CancellationToken token)
    {
        foreach (var line in lines)
            if (speaker.IsExist) await hints.SayAsync(speaker.Body.Transform, line, token);
        token.ThrowIfCancellationRequested();
    }
}

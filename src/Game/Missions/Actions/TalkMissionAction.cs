namespace Korrin.Missions;

/// People of the mission say something, and it goes on meanwhile.
public sealed record TalkMissionActionConfig : AbstractMissionActionConfig
{
    public required IReadOnlyList<SpokenLine> Lines { get; init; }
    public override string Name => "Talk: " + string.Join(", ", Lines.Select(line => line.Say));
}

public sealed record SpokenLine
{
    public required LocalizationId Say { get; init; }
    /// Where the speaker stands; none: the player's hero speaks.
    public PositionId? At { get; init; }
}

public sealed class TalkMissionAction(TalkMissionActionConfig config, IPositionSetProvider positions, IUiHintService hints, IPlayerProvider playerProvider) : IMissionAction
{
    public Task InvokeAsync()
    {
        hints.SayAll(config.Lines, positions, playerProvider, default).Forget();
        return Task.CompletedTask;
    }
}

public static class SpokenLineExtensions
{
    /// One after the other.
    public static async Task SayAll(this IUiHintService hints, IReadOnlyList<SpokenLine> lines, IPositionSetProvider positions, IPlayerProvider playerProvider, CancellationToken token)
    {
        foreach (var line in lines)
        {
            token.ThrowIfCancellationRequested();
            if (line.At is { } at)
            {
                var mouth = new SceneObject("Speaker " + at);
                mouth.Transform.Apply(positions.Get(at));
                await hints.SayAsync(mouth.Transform, line.Say);
                mouth.Destroy();
            }
            else if (playerProvider.Unit is { } player) await hints.SayAsync(player.Body.Transform, line.Say);
        }
    }
}

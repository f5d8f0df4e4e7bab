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
        var people = lines.Select(line => line.At is { } at ? TalkManners.FindPerson(at, positions.Get(at).Position) : null).ToList();
        for (var i = 0; i < lines.Count; i++)
        {
            token.ThrowIfCancellationRequested();
            var line = lines[i];
            // The hero speaks to whoever spoke last, or will answer.
            var person = people[i] ?? people.Take(i).LastOrDefault(known => known is not null) ?? people.Skip(i).FirstOrDefault(known => known is not null);
            if (playerProvider.Unit is { } player) TalkManners.Meet(person, player, line.At is null, i);
            if (line.At is null)
            {
                if (playerProvider.Unit is { } hero) await hints.SayAsync(hero.Body.Transform, line.Say);
            }
            else if (people[i] is { IsAlive: true } speaker) await hints.SayAsync(speaker.Transform, line.Say);
            else await SayFromNowhere(hints, positions.Get(line.At), line.Say);
        }
    }

    /// A voice where nobody is seen.
    private static async Task SayFromNowhere(IUiHintService hints, PositionConfig place, LocalizationId line)
    {
        var mouth = new SceneObject("Speaker");
        mouth.Transform.Apply(place);
        await hints.SayAsync(mouth.Transform, line);
        mouth.Destroy();
    }
}

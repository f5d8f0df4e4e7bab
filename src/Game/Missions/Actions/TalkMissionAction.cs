using R3;

namespace Korrin.Missions;

/// Lets characters of the mission speak while the mission continues.
public sealed record TalkMissionActionConfig : AbstractMissionActionConfig
{
    public required IReadOnlyList<SpokenLine> Lines { get; init; }
    public override string Name => "Talk: " + string.Join(", ", Lines.Select(line => line.Say));
}

public sealed record SpokenLine
{
    public required LocalizationId Say { get; init; }

    /// The place of the speaker; null for the player's hero.
    public PositionId? At { get; init; }

    /// The subject of the line: the camera shows it meanwhile, from the second place.
    public PositionId? Shows { get; init; }
    public PositionId? SeenFrom { get; init; }

    /// An object that the speaker holds up meanwhile. Its template knows its place in the hand.
    public SceneObject? Holds { get; init; }
}

public sealed class TalkMissionAction(
    TalkMissionActionConfig config,
    IPositionSetProvider positions,
    IUiHintService hints,
    IPlayerProvider playerProvider,
    ISignalObservable signals
) : IMissionAction
{
    public Task InvokeAsync()
    {
        Talk().Forget();
        return Task.CompletedTask;
    }

    /// Runs the lines until the last one, or until the mission restarts.
    private async Task Talk()
    {
        using var end = new CancellationTokenSource();
        signals.Subscribe<MissionRestartSignal>(end.Cancel);
        signals.Subscribe<RevivePlayerFailSignal>(end.Cancel);
        try
        {
            await hints.SayAll(config.Lines, positions, playerProvider, isWatched: false, end.Token);
        }
        finally
        {
            signals.Unsubscribe<MissionRestartSignal>(end.Cancel);
            signals.Unsubscribe<RevivePlayerFailSignal>(end.Cancel);
        }
    }
}

public static class SpokenLineExtensions
{
    /// Seconds for which the held object is shown after the line was read.
    private const float Looking = 1;

    /// Metres from a character's middle within which a shown thing counts as worn.
    private const float Worn = 0.6f;

    /// Shows lines one after the other. If the player only watches, they can continue as soon as a line is read.
    public static async Task SayAll(
        this IUiHintService hints,
        IReadOnlyList<SpokenLine> lines,
        IPositionSetProvider positions,
        IPlayerProvider playerProvider,
        bool isWatched,
        CancellationToken token,
        Action<SpokenLine>? begins = null
    )
    {
        lines = ChangeParts(lines, positions);
        using var talk = isWatched ? TalkManners.Listen(playerProvider.Unit) : null;
        using var held = new SerialDisposable();
        var people = lines.Select(Find).ToList();
        for (var i = 0; i < lines.Count; i++)
        {
            token.ThrowIfCancellationRequested();
            var line = lines[i];
            people[i] ??= Find(line); // some speakers appear only after the talk has begun
            begins?.Invoke(line);
            // The hero turns to the last speaker, or else to the next one.
            var person =
                people[i]
                ?? people.Take(i).LastOrDefault(known => known is not null)
                ?? people.Skip(i).FirstOrDefault(known => known is not null);
            var isUpStill = i > 0 && HoldsOn(lines[i - 1], line);
            if (!isUpStill && playerProvider.Unit is { } player)
                TalkManners.Meet(person, player, line.At is null, line.Holds is null ? i : null, FindView(line, people[i]));
            if (
                !isUpStill
                && line.Holds is { } thing
                && (line.At is null ? playerProvider.Unit?.Animator.SkinTransform : people[i]?.Transform) is { } hand
            )
                held.Disposable = TalkManners.HoldUp(hand, thing);
            if (line.At is null)
            {
                if (playerProvider.Unit is { } hero)
                    await Say(hero.Body.Transform);
            }
            else if (people[i] is { IsAlive: true } speaker)
                await Say(speaker.Transform);
            else
                await SayFromNowhere(positions.Get(line.At));
            if (held.Disposable is not null && (i == lines.Count - 1 || !HoldsOn(line, lines[i + 1])))
            {
                await Wait.Seconds(Looking).Unless(token);
                held.Disposable = null;
            }

            Task Say(Transform speaker) => isWatched ? hints.TellAsync(speaker, line.Say, token) : hints.SayAsync(speaker, line.Say, token);

            // Shows a line at a place without a visible speaker.
            async Task SayFromNowhere(PositionConfig place)
            {
                var mouth = new SceneObject("Speaker");
                mouth.Transform.Apply(place);
                await Say(mouth.Transform);
                mouth.Destroy();
            }
        }

        // Whether the next line shows the same object in the same hand.
        static bool HoldsOn(SpokenLine line, SpokenLine next) => line.Holds is not null && line.Holds == next.Holds && line.At == next.At;

        // A thing that is shown at the speaker's own place is something that the speaker wears.
        Vector3? FindView(SpokenLine line, Animator? speaker) =>
            line is { Shows: { } thing, SeenFrom: { } view }
            && speaker is { IsAlive: true }
            && (positions.Get(thing).Position - speaker.Transform.Position).Flat.Length() < Worn
                ? positions.Get(view).Position
                : null;

        Animator? Find(SpokenLine line) => line.At is { } at ? TalkManners.FindPerson(at, positions.Get(at).Position) : null;
    }

    /// If the player's hero is one of the speakers, the hero says that speaker's lines, and the stand-in says the player's.
    private static IReadOnlyList<SpokenLine> ChangeParts(IReadOnlyList<SpokenLine> lines, IPositionSetProvider positions) =>
        lines
            .Select(line => line.At)
            .OfType<PositionId>()
            .FirstOrDefault(at => WhoeverElse.FindStandIn(positions.Get(at).Position) is not null)
            is { } own
            ?
            [
                .. lines.Select(line =>
                    line.At == own ? line with { At = null }
                    : line.At is null ? line with { At = own }
                    : line
                ),
            ]
            : lines;
}

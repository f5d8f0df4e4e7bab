using System.Globalization;

namespace Korrin.Scenarios;

/// When a scenario has succeeded.
public enum ScenarioGoal
{
    ScriptDone,
    FoesBeaten,
    MissionComplete,
}

/// A document below assets/Scenarios: how the game stands, who plays it, and when it has succeeded. The file's name is the scenario's name.
public sealed class ScenarioConfig : Asset
{
    public const string Folder = "Scenarios";

    /// Scenarios are asked for by number. Those made by code have the first ones, then come the documents in order of their names.
    private const int FirstNumber = 10;

    public Situation Situation { get; init; } = new();

    /// What the player does, line by line, as in ScriptedInput.
    public IReadOnlyList<string> Script { get; init; } = [];

    /// The automatic player goes to the mission's marks and fights the enemies there.
    public bool IsOnErrands { get; init; }
    public ScenarioGoal Goal { get; init; }

    /// Real seconds after which the scenario has failed.
    public float Within { get; init; } = 120;

    /// Further situations that are played in the same game afterwards.
    public IReadOnlyList<ScenarioChapter> Chapters { get; init; } = [];

    public static int NumberOf(string path) => FirstNumber + Assets.List(Folder).Order(StringComparer.Ordinal).ToList().IndexOf(path);
}

/// A situation that is played after the first goal. It can't fail.
public sealed record ScenarioChapter
{
    public Situation Situation { get; init; } = new();
    public IReadOnlyList<string> Script { get; init; } = [];
    public bool IsOnErrands { get; init; }
    public float Seconds { get; init; } = 15;
}

/// Arranges the situation, plays it, and fails when the goal isn't reached.
public sealed class StagedScenario(
    ScenarioConfig config,
    ITestLabHarness harness,
    ISignalBus signals,
    IPlayerProvider player,
    IActiveEnemyProvider enemies
) : ITestScenario
{
    private const float Aftermath = 2;

    /// Seconds between the steps that arrange a chapter: at least one picture.
    private const float StepSeconds = 0.1f;

    /// Seconds for which a hero stands in a new place before the fight begins, so that the ground around is loaded as it is for a hero who
    /// comes on foot.
    private const float Arrival = 2;

    /// Seconds without foes after which the fight counts as over.
    private const float Quiet = 5;

    /// Metres.
    private const float Battlefield = 80;

    /// Foes that attack the hero. Others in the street are not counted.
    private readonly HashSet<IUnit> _foes = [];
    private readonly Errands _errands = new(harness.Player)
    {
        FightNear = config.Goal == ScenarioGoal.FoesBeaten ? Battlefield : Errands.Vicinity,
    };
    private double _lastFoe;
    private bool _isMissionComplete;

    public int UniqueNumber { get; } = ScenarioConfig.NumberOf(config.Path);

    public async Task Run(CancellationToken cancellation)
    {
        config.Situation.TellStory();
        signals.Subscribe<MainMissionCompleteSignal>(Hear);
        signals.Fire(new LoginCompleteSignal());
        await Situation.UntilPlay.With(cancellation);
        config.Situation.Arrange();
        harness.Player.Play(string.Join('\n', config.Script));
        try
        {
            for (var end = Clock.RealNow + config.Within; !IsDone(); )
            {
                if (Clock.RealNow > end)
                    throw new TimeoutException($"{config.Goal} did not come true within {config.Within} seconds. {Tell()}");
                if (player.Unit is { State.IsDead: true })
                    throw new InvalidOperationException($"The hero has fallen. {Tell()}");
                if (config.IsOnErrands)
                    GoOn();
                await Wait.Frame.With(cancellation);
            }
            harness.Player.Move(Vector2.Zero);
            await Wait.RealSeconds(Aftermath).With(cancellation);
        }
        finally
        {
            signals.Unsubscribe<MainMissionCompleteSignal>(Hear);
        }
        harness.LogToResults($"{Tell()}\r\n");
        foreach (var chapter in config.Chapters)
            await Play(chapter, cancellation);
    }

    private async Task Play(ScenarioChapter chapter, CancellationToken cancellation)
    {
        DevLogs.Log($"Next: {chapter.Situation.Hero} at {chapter.Situation.At}, against {chapter.Situation.Foes.Count}");
        harness.Player.ReleaseAll();
        harness.Player.Move(Vector2.Zero);
        foreach (var step in chapter.Situation.Settling())
        {
            step();
            await Wait.RealSeconds(StepSeconds).With(cancellation);
        }
        if (chapter.Situation.At != "")
            await Wait.RealSeconds(Arrival).With(cancellation);
        chapter.Situation.Attack();
        harness.Player.Play(string.Join('\n', chapter.Script));
        for (var end = Clock.RealNow + chapter.Seconds; Clock.RealNow < end || !harness.Player.IsDone; )
        {
            if (chapter.IsOnErrands)
                _errands.Update();
            await Wait.Frame.With(cancellation);
        }
        harness.LogToResults($"{Tell()} {Environment.WorkingSet >> 20} MB\r\n");
    }

    private void GoOn()
    {
        if (config.Goal != ScenarioGoal.FoesBeaten)
            _errands.Update();
        else
        {
            _errands.Attend(Scenes.Services);
            if (player.Unit is not { IsActive: true } hero || !_errands.Fight(Scenes.Services, hero))
                harness.Player.Move(Vector2.Zero);
        }
    }

    private bool IsDone() =>
        config.Goal switch
        {
            ScenarioGoal.FoesBeaten => AreFoesBeaten(),
            ScenarioGoal.MissionComplete => _isMissionComplete,
            _ => harness.Player.IsDone,
        };

    private bool AreFoesBeaten()
    {
        if (CountFoes() > 0)
            _lastFoe = Clock.RealNow;
        return _foes.Count > 0 && Clock.RealNow > _lastFoe + Quiet;
    }

    private int CountFoes()
    {
        _foes.UnionWith(enemies.AliveEnemies.Where(foe => foe.State.HasAgro));
        return _foes.Count(foe => foe is { IsExist: true, State.IsDead: false });
    }

    private void Hear() => _isMissionComplete = true;

    private string Tell() =>
        player.Unit is { } hero
            ? string.Create(
                CultureInfo.InvariantCulture,
                $"{hero.Stats.Preset.Id} is at {hero.Body.Position:0} "
                    + $"with {hero.State.HealthNormalized:0%} of the health, against {CountFoes()}."
            )
            : "There is no hero.";
}

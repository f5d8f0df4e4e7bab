namespace Korrin.Scenarios;

/// Where a scenario ends well.
public enum ScenarioGoal { ScriptDone, FoesBeaten, MissionComplete }

/// A document below assets/Scenarios: how the game stands, who plays it, and what is to come of it. The file's name is the scenario's.
public sealed class ScenarioConfig : Asset
{
    public const string Folder = "Scenarios";

    public required int Number { get; init; }
    public Situation Situation { get; init; } = new();
    /// What the player does, line by line, as in ScriptedInput.
    public IReadOnlyList<string> Script { get; init; } = [];
    /// Goes wherever the mission wants, and fights whoever is there.
    public bool IsOnErrands { get; init; }
    public ScenarioGoal Goal { get; init; }
    /// Seconds of play until it has failed.
    public float Within { get; init; } = 120;
}

/// Sets the scene, plays it, and fails when it does not end as it should.
public sealed class StagedScenario(ScenarioConfig config, ITestLabHarness harness, ISignalBus signals, IPlayerProvider player, IActiveEnemyProvider enemies) : ITestScenario
{
    private const float Aftermath = 2;
    /// Metres. Who is farther away belongs to other stories.
    private const float Battlefield = 80;

    private bool _isMissionComplete, _hasMetFoes;

    public int UniqueNumber => config.Number;

    public async Task Run(CancellationToken cancellation)
    {
        config.Situation.TellStory();
        signals.Subscribe<MainMissionCompleteSignal>(Hear);
        signals.Fire(new LoginCompleteSignal());
        await Situation.UntilPlay.With(cancellation);
        config.Situation.Arrange();
        harness.Player.Play(string.Join('\n', config.Script));
        var errands = config.IsOnErrands ? new Errands(harness.Player) { FightNear = config.Goal == ScenarioGoal.FoesBeaten ? Battlefield : 30 } : null;
        try
        {
            for (var end = Clock.Now + config.Within; !IsDone();)
            {
                if (Clock.Now > end) throw new TimeoutException($"{config.Goal} did not come true within {config.Within} seconds. {Tell()}");
                if (player.Unit is { State.IsDead: true }) throw new InvalidOperationException($"The hero has fallen. {Tell()}");
                errands?.Update();
                await Wait.Frame.With(cancellation);
            }
            harness.Player.Move(Vector2.Zero);
            await Wait.Seconds(Aftermath).With(cancellation);
        }
        finally
        {
            signals.Unsubscribe<MainMissionCompleteSignal>(Hear);
        }
        harness.LogToResults($"{Tell()}\r\n");
    }

    private bool IsDone() => config.Goal switch
    {
        ScenarioGoal.FoesBeaten => (_hasMetFoes |= CountFoes() > 0) && CountFoes() == 0,
        ScenarioGoal.MissionComplete => _isMissionComplete,
        _ => harness.Player.IsDone,
    };

    private int CountFoes() => enemies.AliveEnemies.Count(foe => player.Unit is { } hero && Vector3.Distance(foe.Body.Position, hero.Body.Position) < Battlefield);
    private void Hear() => _isMissionComplete = true;

    private string Tell() => player.Unit is { } hero
        ? FormattableString.Invariant($"{hero.Stats.Preset.Id} is at {hero.Body.Position:0} with {hero.State.HealthNormalized:0%} of the health, against {CountFoes()}.")
        : "There is no hero.";
}

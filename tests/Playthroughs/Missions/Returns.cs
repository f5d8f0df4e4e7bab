using Korrin.Missions;
using Korrin.ProvingGround;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// Whoever falls, tries again or comes back another day goes on with what was lost, beside it.
public sealed class Returns
{
    /// Metres at which what is to be done is seen without a mark.
    private const float Near = 100;

    public static TheoryData<string> Missions => [.. Directory.GetFiles(Path.Combine(Lab.AssetsFolder, "Missions/Main")).Select(file => Path.GetFileNameWithoutExtension(file)).Order()];

    [Theory]
    [MemberData(nameof(Missions))]
    public void Every_stage_goes_on_after_a_fall_and_a_new_try(string name)
    {
        using var game = new RunningGame { Mission = name }.UntilPlay();
        var (player, progress) = (game.Services.Get<IPlayerProvider>(), game.Services.Get<MainQuestChainsProgressService>());
        var mission = Assets.Load<MissionConfig>("Missions/Main/" + name);
        var story = game.State.MainQuestSetProgress;
        var before = progress.GetCompletedMissionAmount();
        var points = game.Services.Get<IPointsOfInterestStorage>();
        var faults = new List<string>();
        for (var stage = 0; stage < mission.Stages.Count; stage++)
        {
            var config = mission.Stages[stage];
            Look("a new try", () => game.Services.Get<IMissionRestartService>().InitiateRestart());
            Look("a fall", () => player.Unit!.DeathHandler.ForceDeath());

            void Look(string after, Action lose)
            {
                var chain = story.MissionChainSetProgress.Single();
                (story.AcceptedMissionChainId, chain.CompletedMissionsAmount, chain.MissionProgress) = (chain.ChainId, before, new() { StagesCompleted = stage });
                lose();
                game.Update(150);
                var hero = player.Unit!;
                if (progress.GetCompletedMissionAmount() > before) return; // that was the last of it
                var now = chain.MissionProgress.StagesCompleted;
                var marks = points.GetAll().OfType<MissionPointOfInterest>().Select(mark => mark.PositionProvider.Position).ToList();
                var isLed = now != stage || config.PositionId.IsNone() || mission.Get(config.PositionId).Position is var goal
                    && (Vector3.Distance(goal, hero.Body.Position) < Near || marks.Exists(mark => Vector3.Distance(mark, goal) < 8));
                if (now < mission.FindStage(stage) || hero.State.IsDead || !isLed)
                    faults.Add($"{name} {stage} {config.GetType().Name} after {after}: goes on with {now}, the hero is at {hero.Body.Position:0}, marks {string.Join(", ", marks.Select(mark => $"{mark:0}"))}");
            }
        }
        Assert.True(faults.Count == 0 && game.Errors.Count == 0, string.Join('\n', faults.Concat(game.Errors)));
    }
}

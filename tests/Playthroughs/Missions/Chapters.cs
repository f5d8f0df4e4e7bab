using Korrin.Missions;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Missions;

/// Each mission of the story, from its first stage to its reward.
public sealed class Chapters
{
    [Fact]
    public void Catch() => Play("Catch", "VeziQuay", courier =>
    {
        courier.FightUntilMark();
        courier.FollowMark(IndicatorType.ReachPoint, 2.5f);
        courier.TieKnot();
    }, game => Assert.Contains(game.Services.Get<IHeroesSquadService>().Members, member => member.CharacterId == new CharacterId("Vezi")));

    /// The way to the first place is no part of the test.
    private static void Play(string mission, string place, Action<Courier> play, Action<RunningGame>? check = null)
    {
        using var game = new RunningGame { Mission = mission }.UntilPlay();
        var progress = game.Services.Get<MainQuestChainsProgressService>();
        var before = progress.GetCompletedMissionAmount();
        var courier = new Courier(game);
        courier.Appear(Places.Get(new(place)).Position);
        play(courier);
        courier.WaitFor("The mission is complete", () => progress.GetCompletedMissionAmount() > before, 60);
        game.Update(120);
        Assert.True(game.Errors.Count == 0, string.Join('\n', game.Errors));
        check?.Invoke(game);
    }
}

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

    [Fact]
    public void SoupOfTheDay() => Play("SoupOfTheDay", "MarketHall", courier =>
    {
        courier.FollowMark(IndicatorType.ReachPoint, 1.5f);
        courier.FightUntilMark();
        courier.FollowMark(IndicatorType.ReachPoint, 2.5f);
        courier.Use();
    }, game => Assert.True(game.Services.Get<IWorldPuzzleProgressService>().IsPuzzleComplete(new("GalleyValve"))));

    [Fact]
    public void RoomToLet() => Play("RoomToLet", "LeftLane", courier =>
    {
        courier.TalkTo("LeftLane");
        courier.Answer(3);
        courier.FightUntilMark();
        courier.FollowMark(IndicatorType.ReachPoint, 1.5f);
        courier.Use();
        courier.FollowMark(IndicatorType.Delivery, 4);
    }, game => Assert.Contains(game.Services.Get<IHeroesSquadService>().Members, member => member.CharacterId == new CharacterId("WizardMain")));

    [Fact]
    public void AFavourFirst() => Play("AFavourFirst", "LokKitchen", courier =>
    {
        courier.TalkTo("LokKitchen");
        courier.WaitFor("The soup is on offer", () => courier.FindMark(IndicatorType.SideMission) is not null);
        courier.Use();
        courier.Appear(Places.Get(new("StationFive")).Position);
        courier.FollowMark(IndicatorType.Delivery, 4);
        courier.WaitFor("The soup is there", () => courier.FindMark(IndicatorType.ReachPoint) is not null);
        courier.Appear(Places.Get(new("LokKitchen")).Position);
        courier.WaitFor("Below deck", () => courier.Position.Y < -20);
        courier.FollowMark(IndicatorType.ReachPoint, 2.8f);
        courier.TieKnot();
        courier.Fight("The line is safe", () => courier.Position.Y > -5);
        courier.TalkTo("LokKitchen");
    });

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

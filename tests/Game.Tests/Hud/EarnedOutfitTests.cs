using Korrin.Common.Metagame.Configuration.Data;
using Korrin.Missions;
using Korrin.Scenarios;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.Hud;

/// The window that tells of an earned outfit comes in a quiet moment.
public sealed class EarnedOutfitTests
{
    private const string News = "UnlockSkinViewMediator";

    [Fact]
    public void The_outfit_for_a_chest_waits_until_the_fight_is_over()
    {
        using var game = new RunningGame { Mission = "SoupOfTheDay" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var views = game.Services.Get<IViewNavigationTrackingService>();
        for (var chests = 0; chests < 9; chests++)
            game.Services.Get<IGameMetricWriter>().WriteMetric(new OpenLootBoxMetric(LootBoxType.Chest, DistrictId.Business));
        game.SendTo("PaperclipPlaza");
        game.Player.Move(Vector2.UnitY); // until then nobody attacks
        game.Update(20);
        game.Player.Move(Vector2.Zero);
        new Situation { Foes = ["Clerk"] }.Arrange();
        for (var i = 0; i < 900 && !hero.State.InBattle.CurrentValue; i++)
            game.Update();
        var chest = Scenes.FindAll<ChestLootBox>().First(chest => !chest.IsCollected && !chest.IsSendingGameMetricBlocked);
        chest.Transform.Position = hero.Body.Position + hero.Body.Forward;
        game.Update(30);
        game.Player.Press("Interaction");
        game.Update(60);
        Assert.True(chest.IsCollected && hero.State.InBattle.CurrentValue);
        Assert.True(views.IsCurrentViewBattleScreen, $"{views.CurrentViewName} stands over the fight.");

        foreach (var foe in game.Services.Get<IActiveEnemyProvider>().AliveEnemies.ToArray())
            foe.DeathHandler.ForceDeath();
        for (var i = 0; i < 1800 && views.CurrentViewName != News; i++)
            game.Update();
        Assert.Equal(News, views.CurrentViewName);
    }

    /// The fifth delivery is earned. Then the player quits during its last words, or falls.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_outfit_for_a_delivery_is_seen(bool quits)
    {
        var saved = new MemoryValues();
        var game = new RunningGame(saved) { Mission = "SupperAtSeven" }.UntilPlay();
        try
        {
            game.Update(180);
            for (var i = 0; i < 4; i++)
                game.Services.Get<IGameMetricWriter>().WriteMetric(new CompleteEventMissionMetric(new("SpecialDelivery")));
            var chain = game.Services.SkipJobsTo(new("BestOfThree"))!;
            var jobs = game.Services.Get<ISideQuestService>();
            for (var i = 0; i < 900 && !jobs.HasAcceptedMission(); i++)
            {
                if (i % 30 == 0)
                    game.Services.Get<ITriggerService>().Trigger(chain);
                game.Update();
            }
            game.Update(120);
            game.Services.Get<SideQuestChainsProgressService>().ResetStageProgress(1); // the race is won
            if (quits)
            {
                game.Dispose();
                game = new RunningGame(saved).UntilLogin();
            }
            else
                game.Services.Get<IPlayerProvider>().Unit!.DeathHandler.ForceDeath();

            var seen = 0;
            var views = game.Services.Get<IViewNavigationTrackingService>();
            for (var i = 0; i < 1800 && seen < 60; i++)
            {
                game.Update();
                if (views.CurrentViewName == News && !game.Services.Get<IFadePopupService>().IsShown)
                    seen++;
                else if (views.CurrentViewName != News && !views.IsCurrentViewBattleScreen && i % 60 == 59)
                    game.Player.Press("OpenSettings"); // leaves the window with the pay
            }
            Assert.True(seen >= 60, $"The outfit was seen for {seen} frames.");
        }
        finally
        {
            game.Dispose();
        }
    }
}

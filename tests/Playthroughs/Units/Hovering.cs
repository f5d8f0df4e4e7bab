using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Units;

public sealed class Hovering
{
    private const int Second = 60;
    private static readonly Vector3 Sky = new(100, 110, -250);

    private static IUnit Hero => Scenes.Services.Get<IPlayerProvider>().Unit!;
    private static Vector3 Look => Graphics.MainCamera!.Transform.Forward;
    private static bool LooksDown => Look.Y < -0.4f;

    [Theory]
    [InlineData("WizardMain", "WebSwing")]
    [InlineData("WizardBoy", "Jump")]
    [InlineData("RidiVir", "Jump")]
    public void He_flies_where_one_looks_and_the_look_stays_while_he_only_rises_or_sinks(string hero, string takeOff)
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        TakeOff(game, hero, takeOff, Sky);
        var camera = game.Services.Get<ICameraManager>().PlayerCamera!;
        Assert.InRange(Fly(), -1, 1);
        foreach (var pitch in new[] { 0.1f, 0.75f, 0.95f })
        {
            camera.AxisRotations = camera.AxisRotations with { Y = pitch };
            Assert.InRange(Fly() - Slope(Look), -12, 12);
        }

        game.Update(2 * Second);
        camera.AxisRotations += new Vector2(80, 0);
        var chosen = camera.AxisRotations;
        foreach (var button in new[] { "Jump", "Down" })
        {
            var height = Hero.Body.Position.Y;
            game.Player.Press(button, 4);
            game.Update(4 * Second);
            Assert.True(MathF.Abs(Hero.Body.Position.Y - height) > 15);
            Assert.True(Vector2.Distance(chosen, camera.AxisRotations) < 0.1f, $"From {chosen} to {camera.AxisRotations}.");
        }
        Assert.NoErrors(game.Errors);

        float Fly()
        {
            game.Player.Move(new(0, 1));
            game.Update(3 * Second / 2);
            game.Player.Move(default);
            return Slope(Hero.Body.Velocity);
        }

        static float Slope(Vector3 way) => 90 - Vector3.Angle(Vector3.Up, way);
    }

    [Fact]
    public void Friends_come_on_the_street_and_follow_on_a_broom()
    {
        using var game = new RunningGame { Mission = "AllHands", Stage = 3 }.UntilPlay();
        var friends = game.Services.Get<TemporaryCompanionsManager>().ActiveHeroesUnits;
        TakeOff(game, "WizardMain", "WebSwing", Sky);
        game.Update(12 * Second);
        Assert.Empty(friends);
        Hero.Body.Transform.Position = Places.Get(new("DeckchairBeach")).Position + Vector3.Up * 30;
        for (var i = 0; i < 2 * Second && friends.Count == 0; i++)
            game.Update();
        Assert.NotEmpty(friends);
        Assert.All(friends, friend => Assert.True(Ground.TryFind(friend.Body.Position, 1, 0.5f, out _)));
        game.Update(6 * Second);
        Assert.All(friends, friend => Assert.True(friend.Equipment!.HasEquipment(Hero.Equipment!.BroomSlot.CurrentEquipmentId!)));
        Assert.NoErrors(game.Errors);
    }

    [Fact]
    public void Whoever_leaves_a_fight_to_his_friends_is_led_back_by_one_mark()
    {
        using var game = new RunningGame { Mission = "AllHands", Stage = 6 }.UntilPlay();
        var beach = Places.Get(new("DeckchairBeach")).Position;
        new Situation { At = "DeckchairBeach" }.Arrange();
        game.Update(Second);
        TakeOff(game, "WizardMain", "WebSwing", beach + Vector3.Up * 8);
        game.Update(2 * Second);
        Assert.Equal((false, true), (IsMarked(), LooksDown));
        Hero.Body.Transform.Position = beach + new Vector3(10, 6, -64);
        game.Update(Second);
        Assert.Equal((true, false), (IsMarked(), LooksDown));

        bool IsMarked() =>
            game
                .Services.Get<IPointsOfInterestStorage>()
                .GetAll()
                .Any(point => point is MissionPointOfInterest { IndicatorType: IndicatorType.Fight });
    }

    [Fact]
    public void Whoever_flies_past_a_fight_sees_his_way_and_whoever_stops_there_looks_down()
    {
        using var game = new RunningGame { Mission = "AllHands", Stage = 6 }.UntilPlay();
        var above = Places.Get(new("DeckchairBeach")).Position + Vector3.Up * 8;
        new Situation { At = "DeckchairBeach" }.Arrange();
        game.Update(Second);
        TakeOff(game, "WizardMain", "WebSwing", above);

        game.Player.Move(new(0, 1));
        for (var i = 0; i < 16; i++)
        {
            Hero.Body.Transform.Position = above; // else he would soon be far away
            game.Update(Second / 4);
        }
        Assert.Equal((true, false), (Hero.State.InBattle.CurrentValue, LooksDown));

        game.Player.Move(default);
        game.Update(2 * Second);
        Assert.Equal((true, true), (Hero.State.InBattle.CurrentValue, LooksDown));

        // The enemies lose sight of him for a moment, and find him again.
        for (var i = 0; i < 2 * Second; i++)
        {
            foreach (var enemy in game.Services.Get<IActiveEnemyProvider>().AliveEnemies)
                enemy.State.Attributes.TryRemove(UnitAttributesUtility.HasAgro);
            game.Update();
        }
        Assert.Equal((false, true), (Hero.State.InBattle.CurrentValue, LooksDown));
    }

    [Fact]
    public void The_look_comes_up_again_when_he_gives_way_to_a_hero_on_foot()
    {
        using var game = new RunningGame { Mission = "AllHands", Stage = 6 }.UntilPlay();
        new Situation { At = "DeckchairBeach" }.Arrange();
        game.Update(Second);
        TakeOff(game, "WizardMain", "WebSwing", Places.Get(new("DeckchairBeach")).Position + Vector3.Up * 8);
        game.Update(2 * Second);
        Assert.True(LooksDown);
        game.Player.Press("NextHero", 0.1f);
        game.Update(3 * Second);
        Assert.False(Hero.State.FloatInAir);
        Assert.InRange(Look.Y, -0.4f, 0);
    }

    [Theory]
    [InlineData("WizardMain", "WebSwing")]
    [InlineData("WizardBoy", "Jump")]
    [InlineData("RidiVir", "Jump")]
    public void Whoever_is_beaten_out_of_the_air_comes_down_and_fights_on(string hero, string takeOff)
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        TakeOff(game, hero, takeOff, Sky with { Y = 8 });
        new Situation { Foes = ["Clerk"] }.Arrange();
        game.Update(Second / 4);
        var foe = game.Services.Get<IActiveEnemyProvider>().AliveEnemies[^1];
        for (var i = 0; i < 6; i++)
        {
            foe.CombatManager.SendDamage(new() { Data = new() { Damage = 5 } }, [Hero]);
            game.Update(Second);
        }
        game.Update(4 * Second);
        Assert.Equal((false, true, true), (Hero.State.FloatInAir, Hero.State.IsOnGround, Hero.CanUseSkill));
        Assert.NoErrors(game.Errors);
    }

    private static void TakeOff(RunningGame game, string hero, string button, Vector3 to)
    {
        new Situation { Hero = hero, IsLearnt = true }.Arrange();
        game.Update(Second);
        for (var i = 0; i < 6 && !Hero.State.FloatInAir; i++)
        {
            game.Player.Press(button, 0.4f);
            game.Update(Second / 2);
        }
        Hero.Body.Transform.Position = to;
        game.Update(2 * Second);
        Assert.True(Hero.State.FloatInAir);
    }
}

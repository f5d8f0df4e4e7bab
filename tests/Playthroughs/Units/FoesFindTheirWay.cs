using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Units;

public sealed class FoesFindTheirWay
{
    private const int LongestWay = 15 * 60;
    private const float Beside = 4;

    /// Places of hero and enemy: from behind a planter and from its top, over the low wall between promenade and beach in both directions,
    /// from the sea onto a pier, over the quay's railing into the green, over the water from one quay to the other, up onto a quay, and up
    /// a hill.
    private static readonly (Vector3 Hero, Vector3 Foe)[] Places =
    [
        (new(52, 0.3f, 118), new(22, 0.2f, 111)),
        (new(52, 0.3f, 118), new(24, 0.7f, 112)),
        (new(184, 0, -373), new(192, 0.2f, -359.4f)),
        (new(190, 0.3f, -361), new(184, -0.2f, -374)),
        (new(100.6f, 1.5f, -519), new(99, -2.8f, -519.7f)),
        (new(-26, 1.4f, -478), new(-26.7f, -2.8f, -497)),
        (new(-424, 1.5f, -322), new(-410, 0.2f, -322)),
        (new(-410, 0.2f, -322), new(-424, 1.5f, -322)),
        (new(204.1f, -1.2f, -397.5f), new(220.2f, 1.4f, -412.5f)),
        (new(323.6f, 1.4f, -427.8f), new(299.4f, -1, -413.8f)),
        (new(-238.3f, 12.2f, -642.9f), new(-236.8f, 10.4f, -628.6f)),
    ];

    [Fact]
    public void Nothing_low_keeps_a_foe_from_the_hero()
    {
        using var game = new RunningGame { Mission = "SupperAtSeven" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var clerk = game.Services.Get<IUnitsDatabase>().Get(new("Clerk"));
        var faults = new List<string>();
        foreach (var place in Places)
        {
            hero.Body.Transform.Position = place.Hero;
            game.Player.Move(new(0, 1)); // nobody attacks a hero who has not stirred
            game.Update(10);
            game.Player.Move(default);
            game.Update(20);
            var group = game.Services.Make<EnemySpawnGroupWrapper>(
                new EnemySpawnGroupConfig { Enemies = [new() { Preset = clerk, SpawnOffset = place.Foe - place.Hero }] }
            );
            var foe = group.Spawn(place.Hero, Quaternion.Identity, default)[0];
            foe.Body.Transform.Position = place.Foe; // some appear in the sea only if they were thrown there
            var frames = 0;
            for (; frames < LongestWay && Vector3.Distance(foe.Body.Position, hero.Body.Position) > Beside; frames++)
            {
                foe.EnemyController!.Data!.AddTarget(hero);
                game.Update();
            }
            if (frames == LongestWay)
                faults.Add($"From {place.Foe} the clerk only got to {foe.Body.Position:0.0}");
            group.Despawn();
            game.Update(5);
        }
        Assert.NoErrors(faults);
    }

    [Fact]
    public void Whoever_loses_the_hero_behind_a_house_in_the_middle_of_a_fight_comes_after_him()
    {
        using var game = new RunningGame { Mission = "Uphill", Stage = 1 }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var foes = game.Services.Get<IActiveEnemyProvider>();
        game.Player.Move(new(0, 1));
        for (var frame = 0; frame < LongestWay && !foes.AliveEnemies.Any(foe => foe.State.HasAgro); frame++)
            game.Update();
        game.Player.Move(default);
        game.Update(60);
        hero.Body.Transform.Position = new(-29.7f, 0.2f, 219.4f);
        // The enemies forget a hero whom they neither see nor hear for a while.
        foreach (var foe in foes.AliveEnemies)
            foe.EnemyController!.Data?.ForgetTargets();
        for (var frame = 0; frame < 2 * LongestWay && !foes.AliveEnemies.Any(IsBesideHero); frame++)
            game.Update();
        Assert.Contains(foes.AliveEnemies, IsBesideHero);
        Assert.NoErrors(game.Errors);

        bool IsBesideHero(IUnit foe) => Vector3.Distance(foe.Body.Position, hero.Body.Position) < Beside;
    }
}

using System.Runtime.CompilerServices;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Anything;

/// After hours of play the game uses no more memory than after minutes.
public sealed class NothingPilesUp
{
    private const int Rounds = 8;

    /// The most units that may still be referenced: a unit may remember its last attacker, or aim at one that no longer exists.
    private const int StillRemembered = 4;

    [Fact]
    public void Whoever_is_gone_is_gone_from_memory_with_all_that_was_theirs()
    {
        using var game = new RunningGame().UntilPlay();
        game.Services.Get<IContentService>().ApplyContent([new CharacterContent(new("Ruvizuri"), 1)]);
        var seen = new List<WeakReference<IUnit>>();
        var guest = new DestroyOnInfiniteWaveStartSpawnBehaviour(); // such waves never come here
        game.Services.Get<IUnitFactory>().OnSpawnUnit += unit =>
        {
            seen.Add(new(unit));
            guest.Apply(unit);
        };

        Navigation.Bake(); // else the ground grows all the while
        for (var i = 0; i < Rounds; i++)
            LiveALittle(game); // first times fill pools and caches
        var before = Count();
        for (var i = 0; i < Rounds; i++)
            LiveALittle(game);
        var after = Count();

        // Lists that are refilled in each fight keep the old units until the next fight.
        var earlier = seen.ToArray();
        LiveALittle(game);
        LiveALittle(game);
        Count();
        var left = earlier.Count(IsLeft);
        Assert.True(earlier.Length > Rounds * 8, $"Only {earlier.Length} units have lived.");
        Assert.True(left <= StillRemembered, $"{left} of {earlier.Length} units are gone, but still in memory.");
        Assert.True(after < before * 1.01, $"The game held {before >> 10} KB, and later {after >> 10} KB.");
        Assert.NoErrors(game.Errors);
    }

    /// Changes the heroes, and lets a gang appear and disappear.
    private static void LiveALittle(RunningGame game)
    {
        var squad = game.Services.Get<IHeroesSquadService>();
        var hero = game.Services.Get<IPlayerProvider>();
        var gangs = Assets.Load<EnemySpawnGroupPresetsConfig>("Settings/EnemySpawnGroups").Presets;
        var gang = game.Services.Get<IEnemySpawnGroupWrapperFactory>().Create(new EnemySpawnGroupPresetId(gangs[0].Id));
        gang.Spawn(hero.Unit!.Body.Position + Vector3.Forward * 8, Quaternion.Identity, default);
        foreach (var name in new[] { "Ruvizuri", "Zidavo" })
        {
            squad.RestoreSquadHealth();
            squad.TrySelectMember(new(name));
            game.Player.Press("Attack");
            game.Update(90);
        }
        gang.Despawn();
        game.Update(60);
    }

    // These are separate methods, so that no register keeps a reference.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static bool IsLeft(WeakReference<IUnit> seen) => seen.TryGetTarget(out var unit) && !unit.IsExist;

    [MethodImpl(MethodImplOptions.NoInlining)]
    private static long Count()
    {
        for (var i = 0; i < 3; i++)
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
        }
        return GC.GetTotalMemory(forceFullCollection: true);
    }
}

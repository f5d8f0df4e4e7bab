using Korrin.Playthroughs.Missions;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Belongings;

public sealed class GrownPet : IDisposable
{
    private readonly string _file = Path.Combine(Path.GetTempPath(), Path.GetRandomFileName());

    public void Dispose()
    {
        foreach (var file in Directory.GetFiles(Path.GetTempPath(), Path.GetFileName(_file) + "*"))
            File.Delete(file);
    }

    [Fact]
    public void Whoever_raises_a_newt_takes_it_along_changes_heroes_comes_back_another_day_and_rides_it()
    {
        using (var game = new RunningGame(new FileValues(_file)) { Mission = "AFavourFirst" }.UntilPlay())
        {
            var courier = new Courier(game);
            var pets = game.Services.Get<IPetCollectionService>();
            courier.Appear(Scenes.FindAll<PetWildSpawnPoint>()[0].Transform.Position + Vector3.Forward * 2);
            courier.Use();
            courier.WaitFor("It is tame", () => pets.Pets.Count == 1);
            var newt = pets.Pets[0];
            while (newt.GrowthStage != PetGrowthStage.Adult)
            {
                // A treat shortens the wait for the next stage.
                var (isGrowing, meals) = (newt.IsUpgrading, newt.CareCount);
                var place = isGrowing ? Stall() : Scenes.Find<PetFeedingPoint>()!.Transform;
                courier.Appear(Before(place));
                courier.Use();
                courier.WaitFor("It has eaten", () => isGrowing || newt.CareCount > meals);
            }
            courier.Appear(Before(Stall()));
            courier.Use();
            courier.WaitFor("It comes along", () => newt.IsActiveCompanion);
            Play(game, courier);
            Assert.NoErrors(game.Errors);
        }

        using var later = new RunningGame(new FileValues(_file)).UntilPlay();
        var rider = new Courier(later);
        Play(later, rider);
        rider.Appear(Places.Get(new("ThePen")).Position); // away from all counters
        // Only wizards can ride.
        while (later.Services.Get<IHeroesSquadService>().SelectedMember.CharacterId != new CharacterId("WizardMain"))
        {
            later.Player.Press("NextHero");
            later.Update(90);
        }
        rider.WaitFor(
            "It stands beside the hero",
            () => Vector3.Distance(Companion().Position, rider.Position) < 2,
            10,
            () => rider.Steer(Companion().Position)
        );
        rider.Use();
        rider.WaitFor("It is ridden", () => later.Services.Get<IPlayerProvider>().Unit!.State.Mount is not null);
        // A pet that carries the hero has not left. When it leaves, there is a splash.
        Assert.Equal(0, CountSplashes());
        later.Player.Press("NextHero");
        later.Update(180);
        later.Services.Get<IPetCollectionService>().TrySetActiveCompanion(null);
        later.Update(2);
        Assert.Equal(1, CountSplashes());
        Assert.NoErrors(later.Errors);

        static int CountSplashes() =>
            Scenes.FindAll<EffectPoolableElement>().Count(effect => effect.SceneObject is { IsActiveInScene: true, Name: "PetSplash" });

        // A place in front of the stall, because there are three walls behind the pet.
        static Vector3 Before(Transform place) => place.ToWorld(Vector3.Forward * 1.5f);

        static Transform Stall()
        {
            Assert.True(Scenes.Services.Get<IPetPositionProviderStorage>().TryGetPenPet(new("Lampnewt"), out var stall));
            return stall;
        }
    }

    private static void Play(RunningGame game, Courier courier)
    {
        game.Player.Press("NextHero");
        game.Update(120);
        // Several directions are tried, because there are stalls and fences around.
        Vector2[] ways = [Vector2.UnitY, -Vector2.UnitY, Vector2.UnitX, -Vector2.UnitX];
        Assert.True(Array.Exists(ways, Goes), "The hero can't move.");
        courier.WaitFor("It keeps up", () => Vector3.Distance(Companion().Position, courier.Position) < 12);

        bool Goes(Vector2 way)
        {
            var before = courier.Position;
            game.Player.Move(way);
            game.Update(60);
            game.Player.Move(Vector2.Zero);
            return Vector3.Distance(before, courier.Position) > 3;
        }
    }

    private static Transform Companion()
    {
        Assert.True(Scenes.Services.Get<IPetPositionProviderStorage>().TryGetCompanionPet(new("Lampnewt"), out var newt));
        return newt;
    }
}

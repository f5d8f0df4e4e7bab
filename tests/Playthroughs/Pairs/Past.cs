namespace Korrin.Playthroughs.Pairs;

/// The state of the game before a test: how far the story has come, and what else was done. It is played once and saved.
internal sealed record Past(string Mission, Action<Evening>? Deeds = null)
{
    /// The stage of that mission, from 0.
    public int Stage { get; init; }

    /// Late enough for nearly everything, without an urgent mission.
    public static readonly Past Late = new("SupperAtSeven");

    /// The newt from the pond is fully grown and accompanies the hero.
    public static readonly Past WithGrownPet = new("SupperAtSeven", RaisePet);

    private static void RaisePet(Evening play)
    {
        var pets = play.Get<IPetCollectionService>();
        play.Use("ShyNewt");
        play.Courier.WaitFor("It is tame", () => pets.Pets.Count == 1);
        while (pets.Pets[0] is { GrowthStage: not PetGrowthStage.Adult } pet)
        {
            play.GoTo("ThePen");
            if (pet.IsUpgrading)
            {
                play.Wait(60);
                continue;
            }
            var meals = pet.CareCount;
            play.Courier.Appear(Scenes.FindAll<PetFeedingPoint>().Single().Transform.Position + new Vector3(1.5f, 0, 1.5f));
            play.Courier.Use();
            play.Courier.WaitFor("It eats", () => pet.CareCount > meals);
            play.Wait(9);
        }
        Assert.True(play.Get<IPetPositionProviderStorage>().TryGetPenPet(pets.Pets[0].PetId, out var stall));
        play.Courier.Appear(stall.Position + Vector3.Forward * 1.5f);
        play.Courier.Use();
        play.Courier.WaitFor("It comes along", () => pets.Pets[0].IsActiveCompanion);
    }
}

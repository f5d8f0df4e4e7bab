using Art.Cast;
using Korrin.ProvingGround;
using Korrin.Visuals;

namespace Korrin.Tests.Units;

public sealed class OutfitTests : EngineTest
{
    public OutfitTests() => _ = new Lab();

    [Fact]
    public void The_shield_that_flies_is_the_one_that_was_carried()
    {
        var thrown = Assets.Load<SkinnedPoolableElementPreset>("Skills/Vuvivor/ThrownShield");
        var things = Assets.Load<PoolableElementsStorage>("Effects/Things");
        var outfits = Directory
            .GetFiles(Path.Combine(Lab.AssetsFolder, "Cast/Heroes/Outfits"), "*.json")
            .Select(file => Assets.Load<Costume>("Cast/Heroes/Outfits/" + Path.GetFileNameWithoutExtension(file)))
            .OfType<Vuvivor>()
            .Append(Assets.Load<Costume>("Cast/Heroes/Vuvivor"));
        foreach (var outfit in outfits)
        {
            var id = thrown.GetPoolableElement(new(outfit.Id));
            var template = things.Elements.First(row => row.Tag == id!.ToString()).Template!;
            var flies = (DoorShield)template.Transform.FindChild("Plate")!.Get<Figure>().Costume;
            var carried = outfit.Carries.Select(carried => carried.Thing).OfType<DoorShield>().Single();
            Assert.Equal(Look(carried), Look(flies));
        }

        static (Paint, Paint, Paint, Paint, Paint) Look(DoorShield shield) =>
            (shield.Rim, shield.Ring, shield.Stripe, shield.Plate, shield.Brass);
    }
}

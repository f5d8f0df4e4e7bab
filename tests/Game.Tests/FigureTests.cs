using Art.Cast;
using Korrin.ProvingGround;

namespace Korrin.Tests;

/// Bodies that are made while the game goes on.
public sealed class FigureTests
{
    [Fact]
    public void A_hat_does_not_appear_before_its_wearer()
    {
        using var host = new EngineHost(
            new()
            {
                IsVirtual = true,
                Files = new FolderFiles(Lab.AssetsFolder),
                Renderer = new Blind(),
            }
        );
        var hat = Assets.Load<Costume>("Cast/Things/HatGreen");
        var kept = FigureShelf.Shared.Order(hat, -1);
        Assert.True(SpinWait.SpinUntil(() => kept.Model is not null, TimeSpan.FromMinutes(1)));

        var wearer = new SceneObject("Wearer").Add(new Figure { Costume = Assets.Load<Costume>("Figg"), IsAwaited = true });
        var worn = wearer.Hold(hat).Get<Figure>();
        var isHatAlone = false;
        Assert.True(
            SpinWait.SpinUntil(
                () =>
                {
                    host.Update();
                    isHatAlone |= worn.IsShown && !wearer.IsShown;
                    return worn.IsShown && wearer.IsShown;
                },
                TimeSpan.FromMinutes(1)
            )
        );
        Assert.False(isHatAlone);
    }

    private sealed class Blind : IRenderDevice
    {
        public GraphicsFacts Facts { get; } = new("None", "None", 33);

        public void Draw(DrawFrame frame) { }
    }
}

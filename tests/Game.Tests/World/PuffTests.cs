using Korrin.Tests.Start;
using Korrin.Visuals;

namespace Korrin.Tests.World;

public sealed class PuffTests
{
    [Fact]
    public void What_is_laid_down_or_hides_leaves_no_smoke()
    {
        using var game = new RunningGame().UntilPlay();
        var place = new Vector3(0, 200, 0);
        game.Services.Get<EffectsPoolsManger>().ShowAt(new("smallHitEffect"), place);
        Assert.True(IsSmoky());
        game.Update(180);
        Assert.False(IsSmoky());

        bool IsSmoky() => Scenes.FindAll<EffectPoolableElement>().Exists(effect => effect.Transform.Position == place);
    }
}

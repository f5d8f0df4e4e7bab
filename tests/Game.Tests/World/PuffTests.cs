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

    /// The wave before a charging boss and the mound over a digging enemy are the same effect.
    [Fact]
    public void What_was_made_larger_for_one_is_lent_to_the_next_in_its_own_size()
    {
        using var game = new RunningGame().UntilPlay();
        var animator = game.Services.Get<IPlayerProvider>().Unit!.Animator;
        Assert.Equal(Vector3.One, SizeOf("Burrow"));
        Assert.Equal(new(2.2f), SizeOf("Wake"));
        Assert.Equal(Vector3.One, SizeOf("Burrow"));

        Vector3 SizeOf(string name)
        {
            var effect = animator.Effects.CreateAndPlayEffect(Assets.Load<EffectPreset>($"Units/Enemies/Shared/{name}"))!;
            var size = effect.Transform.Scale;
            effect.ReturnElement();
            return size;
        }
    }
}

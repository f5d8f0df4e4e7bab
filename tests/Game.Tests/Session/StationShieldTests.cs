using Korrin.Tests.Start;

namespace Korrin.Tests.Session;

public sealed class StationShieldTests
{
    [Fact]
    public void Takes_hits_for_its_hero_also_after_somebody_stood_in_for_him()
    {
        using var game = new RunningGame().UntilPlay();
        var squad = game.Services.Get<IHeroesSquadService>();
        var players = game.Services.Get<IPlayerProvider>();
        var hero = new CharacterId("Vuvivor");
        var first = new CharacterId(players.Unit!.Stats.Preset.Id);
        var content = game.Services.Get<IContentService>();
        content.ApplyContent([new CharacterContent(hero, 1)]);
        content.ApplyContent([new GadgetContent(new("StationShield"), equipImmediately: true)]);
        squad.TryAddMember(hero);
        game.Services.Get<HeroesTeamManager>().IsEnabled = true;
        var shield = game.Services.Get<IPlayerEnergeticShieldService>();

        foreach (var next in new[] { hero, first, hero })
        {
            squad.TrySelectMember(next);
            for (var i = 0; i < 120; i++)
            {
                players.Unit!.State.Attributes.TryApply(UnitAttributesUtility.InBattle);
                game.Update();
            }
            Assert.Equal(next == hero ? 3 : 0, shield.ShieldStrength);
        }

        // The trail behind the hero's hands does not belong to his body.
        var covered = ((OverlayPass)Graphics.FindPass(RenderPipelineRendererFeatureService.EnergyShieldFeatureName)!).Renderers;
        Assert.Contains(players.Unit!.Animator.ActiveRenderers, part => part is Trail);
        Assert.DoesNotContain(covered, part => part is Trail);

        var health = players.Unit.State.Health.CurrentValue;
        players.Unit.TakeHit(new(Assets.Load<AttackSkillModel>("Skills/Enemies/Bosses/Sweep").Combo.Attacks[0]));
        Assert.True(players.Unit.State.Health.CurrentValue < health, "The pilot's sweep does nothing.");
        Assert.Equal(3, shield.ShieldStrength);

        var absorb = game.Services.Get<IAbsorbHitService>();
        for (var i = 0; i < 3; i++)
            Assert.True(absorb.TryAbsorbHits(players.Unit!, new()));
        game.Update(60);
        Assert.Equal(0, shield.ShieldStrength);
    }
}

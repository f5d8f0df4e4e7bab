using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Skills;

public sealed class FightTests : IDisposable
{
    private const string Attack = "Attack";

    private readonly EngineHost _engine = new(new() { IsVirtual = true, Files = new FolderFiles(Path.Combine(DocumentTests.ProjectFolder(), "assets")) });
    private readonly Lab _lab;

    public FightTests()
    {
        Course.Build();
        _lab = new();
    }

    public void Dispose() => _engine.Dispose();

    [Fact]
    public void A_press_answers_at_once_and_each_further_one_brings_a_blow()
    {
        var fight = Start(new Vector3(0, 0, 1.2f));
        var enemy = fight.Enemies[0];
        Tap(Attack);
        Assert.True(Running(fight, "ComboAttackSkill"));
        Play(0.5f);
        Assert.Equal(90, enemy.State.Health.CurrentValue);
        Assert.False(fight.Hero.CombatManager.ActiveSkills!.HasRunningSkill);

        for (var blow = 0; blow < 4; blow++)
        {
            Tap(Attack);
            Play(0.2f);
        }
        Play(1);
        Assert.True(enemy.State.Health.CurrentValue <= 30, $"{enemy.State.Health.CurrentValue} left");
    }

    private bool Running(Fight fight, string skill) => fight.Hero.CombatManager.ActiveSkills!.RunningSkill?.TypeName == skill;

    private Fight Start(params ReadOnlySpan<Vector3> enemies)
    {
        var fight = new Fight(_lab, "Zidavo", enemies);
        Play(0.5f);
        return fight;
    }

    private void Play(float seconds)
    {
        for (var frame = 0; frame < seconds * 60; frame++) _engine.Update();
    }

    private void Tap(string button)
    {
        _lab.Input.Press(button);
        _engine.Update();
        _lab.Input.Release(button);
        _engine.Update();
    }
}

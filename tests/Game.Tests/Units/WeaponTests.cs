using Korrin.ProvingGround;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Tests.Units;

public sealed class WeaponTests : EngineTest
{
    private readonly Lab _lab;
    private readonly IUnit _hero;
    private readonly IUnit _enemy;

    public WeaponTests()
    {
        Course.Build();
        _lab = new();
        _hero = _lab.MakeHero("Zidavo", new(0, 0, -50));
        _enemy = _lab.MakeEnemy("Stapler", new(0, 0, -40));
        Pass(0.1f);
    }

    [Fact]
    public void A_second_weapon_lends_its_skills_instead_of_the_first()
    {
        var club = Weapon("sharp", CanAutoMeleeBlock);
        var pipe = Weapon("heavy", BlockRun);
        var replaced = new List<(WeaponPreset?, WeaponPreset?)>();
        _hero.Weapons.ReplaceWeapon += (now, before) => replaced.Add((now?.Preset, before?.Preset));
        _hero.Weapons.EquipWeapon(club);
        _hero.Weapons.EquipWeapon(pipe);
        Assert.Equal([(club, null), (pipe, club)], replaced);
        Assert.True(_hero.HasAttribute(BlockRun) && !_hero.HasAttribute(CanAutoMeleeBlock));

        var dropped = _hero.Weapons.DropCurrentWeapon(destroy: false, new(1, 2, 0), startTriggers: false)!;
        Assert.Same(club, _hero.Weapons.CurrentWeapon!.Preset);
        Assert.True(!_hero.HasAttribute(BlockRun) && _hero.HasAttribute(CanAutoMeleeBlock));
        Pass(1.5f);
        Assert.InRange(dropped.Transform.Position.Y, 0, 0.3f);

        _hero.Weapons.EquipWeapon(dropped);
        Assert.Same(pipe, _hero.Weapons.CurrentWeapon!.Preset);
        Pass(0.1f);
        Assert.False(dropped.IsExist);

        _hero.Weapons.EquipWeapon(pipe);
        _hero.Weapons.DropCurrentWeapon(destroy: true, Vector3.Zero, startTriggers: false);
        Assert.True(_hero.HasAttribute(BlockRun), "Of two equal weapons the other one still lends its skills.");
    }

    /// Not the one that he has walked over before.
    [Fact]
    public void He_picks_up_the_weapon_at_his_feet()
    {
        var other = _lab.MakeEnemy("Stapler", new(3, 0, -40));
        foreach (var (holder, kind) in ((IUnit, string)[])[(_enemy, "StapleGun"), (other, "FlareGun")])
        {
            holder.Weapons.EquipWeapon(Assets.Load<WeaponPreset>($"Weapons/{kind}"));
            holder.Weapons.DropCurrentWeapon(destroy: false, Vector3.Zero, startTriggers: false);
        }
        foreach (var holder in (IUnit[])[_enemy, other])
        {
            _hero.Body.Transform.Position = holder.Body.Position;
            Pass(0.5f);
        }
        _hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Heroes/TakeWeapon")).Use(ButtonState.Press, []);
        Pass(2);
        Assert.Equal("Weapons/FlareGun", _hero.Weapons.CurrentWeapon?.Preset?.Path);
    }

    [Fact]
    public void A_weapon_below_a_ledge_is_still_there_when_he_steps_down()
    {
        _enemy.Weapons.EquipWeapon(Assets.Load<WeaponPreset>("Weapons/StapleGun"));
        var lost = _enemy.Weapons.DropCurrentWeapon(destroy: false, Vector3.Zero, startTriggers: false)!;
        Pass(1);
        lost.RigidBody!.IsKinematic = true;
        var ledge = new SceneObject("Ledge") { Layer = UnitUtils.EnvironmentLayer };
        ledge.Transform.Position = lost.Transform.Position;
        ledge.Add(new Collider { Shape = Shape.Box(new(2, 1.9f, 2)) });
        _hero.Body.Transform.Position = lost.Transform.Position + Vector3.Up;
        Pass(0.5f);
        Assert.Contains(lost, _hero.Weapons.WeaponsAround);
        ledge.DestroyNow();
        Pass(0.5f);
        Assert.Contains(lost, _hero.Weapons.WeaponsAround);
    }

    [Fact]
    public void Whoever_stands_still_is_shot_and_whoever_dodges_is_not()
    {
        var skill = _enemy.CombatManager.ActiveSkills!.Add(Assets.Load<WeaponShootSkillModel>("Skills/Enemies/SmallPrint/Staples"));
        foreach (var (dodges, least, most) in ((bool, int, int)[])[(false, 6, 18), (true, 0, 0)])
        {
            var health = _hero.Health.CurrentHp;
            skill.Use(ButtonState.None, [_hero]);
            Pass(0.6f);
            if (dodges)
                _hero.State.Attributes.TryApply(Evading);
            Host.UpdateUntil(() => skill.Status == SkillStatus.Success, 5);
            Pass(1);
            Assert.InRange(health - _hero.Health.CurrentHp, least, most);
        }
    }

    [Fact]
    public void Shots_fly_into_a_square_around_the_line()
    {
        Assert.Equal(Vector3.Forward, GunUtility.GetSpread(Vector3.Forward, 0, 0));
        for (var i = 0; i < 100; i++)
        {
            var way = GunUtility.GetSpread(Vector3.Right, 1, 10);
            Assert.True(MathF.Abs(way.Y / way.X) <= 0.1001f && MathF.Abs(way.Z / way.X) <= 0.1001f);
        }
    }

    private static WeaponPreset Weapon(string key, UnitAttribute lent)
    {
        var thing = SceneObject.Template(key);
        thing.Add(new MeleeWeapon());
        thing.Add(new RigidBody());
        thing.Add(new Collider { Shape = Shape.Box(new(0.1f, 0.1f, 0.6f)) });
        return new()
        {
            EquipType = WeaponEquipType.Right,
            WeaponRightHand = thing,
            UseWeaponSettings = true,
            SettingsForUnit = new() { PassiveSkills = [new AddAttributesModel { Key = key, Attributes = [lent] }] },
        };
    }

    private void Pass(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            Host.Update();
    }
}

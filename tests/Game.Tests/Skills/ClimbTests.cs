using Korrin.ProvingGround;

namespace Korrin.Tests.Skills;

/// A house of 12 metres, four steps ahead of the hero.
public sealed class ClimbTests : EngineTest
{
    private const int Height = 12;
    private const int Second = 60;

    private readonly Lab _lab;
    private readonly IUnit _hero;

    public ClimbTests()
    {
        Arena.Build((new(0, Height / 2f, 10), new(12, Height, 10)));
        _lab = new Lab { TeachesFighting = true };
        _hero = _lab.MakeHero("Ruror", Vector3.Up);
        _lab.Camera.Look(Vector3.Forward);
    }

    [Fact]
    public void Up_the_wall_and_over_the_edge_he_stands_on_the_roof()
    {
        Assert.True(
            Drive(
                new(0, 1),
                12,
                () => _hero.Body.Position is { Y: > Height - 0.1f, Z: > 6 } && _hero.State is { IsOnGround: true, IsClimbing: false }
            ),
            Tell()
        );
        Assert.Equal(1, _hero.Body.Transform.Up.Y, 2);
        Assert.True(_hero.Body.Gravity);
        Assert.False(_hero.Animator.State.IsClimbing, "He goes on on all fours.");
    }

    [Fact]
    public void Whoever_lands_with_his_toes_on_the_edge_does_not_stay_on_air()
    {
        var body = _lab.MakeHero("Zidavo", new(0, Height + 0.1f, 4.8f)).Body;
        Drive(Vector2.Zero, 2, () => false);
        Assert.InRange(body.Position.Y, Height - 0.2f, Height + 0.1f);
        Assert.InRange(body.Position.Z, 4.95f, 5.2f);
    }

    [Fact]
    public void Round_the_corner_he_climbs_on()
    {
        Assert.True(Drive(new(0, 1), 4, () => _hero.Body.Position.Y > 3), Tell());
        Assert.True(Drive(new(1, 0), 6, () => _hero.Body.Transform.Up.X > 0.9f && _hero.State.IsClimbing), Tell());
    }

    [Fact]
    public void He_rests_where_the_stick_rests_and_comes_down_to_the_street()
    {
        Assert.True(Drive(new(0, 1), 4, () => _hero.Body.Position.Y > 3), Tell());
        Drive(Vector2.Zero, 1, () => false);
        var height = _hero.Body.Position.Y;
        Drive(Vector2.Zero, 3, () => false);
        Assert.Equal(height, _hero.Body.Position.Y, 1);
        Assert.True(
            Drive(new(0, -1), 6, () => _hero.State is { IsOnGround: true, IsClimbing: false } && _hero.Body.Position.Y < 0.2f),
            Tell()
        );
        Assert.False(Drive(new(0, -1), 2, () => _hero.Body.Position.Y > 1.5f), "He leaps up again.");
    }

    [Fact]
    public void Whoever_loses_the_wall_falls_upright()
    {
        Assert.True(Drive(new(0, 1), 4, () => _hero.Body.Position.Y > 3), Tell());
        _hero.LetGoOfWall();
        Assert.True(Drive(Vector2.Zero, 9, () => _hero.State.IsOnGround && _hero.Body.Transform.Up.Y > 0.99f), Tell());
    }

    [Fact]
    public void Below_a_ceiling_he_stops_with_his_head_in_the_room()
    {
        Assert.True(Drive(new(0, 1), 4, () => _hero.Body.Position.Y > 3), Tell());
        Course.AddBox("Ceiling", new(0, 7.5f, 0), new(20, 1, 20), "Environment");
        Drive(new(0, 1), 3, () => false);
        Assert.True(_hero.State.IsClimbing, Tell());
        Assert.InRange(_hero.Body.Position.Y, 4, 5.5f);
    }

    [Fact]
    public void In_a_low_room_he_stays_on_the_floor()
    {
        Course.AddBox("Ceiling", new(0, 4.7f, 0), new(20, 1, 20), "Environment");
        Assert.False(Drive(new(0, 1), 4, () => _hero.State.IsClimbing), Tell());
        Assert.InRange(_hero.Body.Position.Z, 4, 5);
    }

    [Fact]
    public void Whoever_is_taken_from_the_wall_to_another_place_stands_there()
    {
        Assert.True(Drive(new(0, 1), 4, () => _hero.Body.Position.Y > 3), Tell());
        _hero.SetDown(Place.At(new(0, 0, -8)));
        Assert.True(Drive(Vector2.Zero, 1, () => _hero.State is { IsOnGround: true, IsClimbing: false }), Tell());
        Assert.Equal(1, _hero.Body.Transform.Up.Y, 2);
    }

    [Fact]
    public void A_sidestep_takes_him_off_the_wall_and_down()
    {
        Assert.True(Drive(new(0, 1), 4, () => _hero.Body.Position.Y > 5), Tell());
        Drive(Vector2.Zero, 1, () => false);
        _lab.Input.Press("Evade");
        Assert.True(Drive(Vector2.Zero, 3, () => _hero.State.IsOnGround), Tell());
        Assert.True(_hero.Body.Position.Z < 3, Tell());
    }

    [Fact]
    public void Whoever_looks_round_stays_on_the_wall()
    {
        Assert.True(Drive(new(0, 1), 4, () => _hero.Body.Position.Y > 3), Tell());
        _hero.CombatManager.ActiveSkills!.Add(Assets.Load<ActiveSkillModel>("Skills/Heroes/HeroSense")).Use(ButtonState.None, []);
        Assert.False(Drive(Vector2.Zero, 1, () => !_hero.State.IsClimbing), Tell());
    }

    private bool Drive(Vector2 stick, int seconds, Func<bool> until)
    {
        for (var i = 0; i < seconds * Second; i++)
        {
            _lab.Drive(_hero, stick);
            Host.Update();
            if (until())
                return true;
        }
        return false;
    }

    private string Tell() =>
        $"{_hero.Body.Position:0.0}, up {_hero.Body.Transform.Up:0.0}, {_hero.Movement.CurrentMoveTactic}, {_hero.CombatManager.ActiveSkills?.RunningSkill?.TypeName}, {_hero.State.Attributes}";
}

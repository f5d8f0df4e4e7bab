using Korrin.Scenarios;
using Korrin.Tests.Start;

namespace Korrin.Playthroughs.Units;

public sealed class Ceilings
{
    private const int Second = 60;

    /// Metres that a skull extends above the bone of the head.
    private const float Skull = 0.25f;

    /// A climbing hero lies flat below a ceiling, and becomes taller with any other action.
    [Fact]
    public void Nobody_leaves_a_room_through_its_ceiling_and_whoever_falls_out_of_the_world_comes_back()
    {
        using var game = new RunningGame { Mission = "ThePilot" }.UntilPlay();
        var player = game.Services.Get<IPlayerProvider>();
        var climber = new CharacterId("Ruror");
        game.Services.Get<IContentService>().ApplyContent([new CharacterContent(climber, 1)]);
        game.Services.Get<ICheatService>().UnlockAllCharacterSkills(climber);
        game.Services.Get<IHeroesSquadService>().TryAddMember(climber);
        game.Services.Get<IHeroesSquadService>().TrySelectMember(climber);
        game.Update(Second / 2);
        var faults = new List<string>();
        var middle = default(Vector3);
        foreach (var room in new[] { "GalleyDeck", "ChainLocker", "PurserOffice" })
        foreach (var button in new[] { "Jump", "Special", "Throw", "Evade" })
        foreach (var side in new[] { 0, 90 })
        {
            middle = Places.Get(new(room)).Position + Vector3.Up;
            player.Unit!.Body.Transform.Position = middle;
            game.Services.Get<ICameraTurner>().TurnCameraAsync(middle, Vector3.Forward.Turned(side)).Forget();
            game.Update(Second / 3);
            Assert.True(Physics.Cast(new Ray(middle, Vector3.Up), 40, Layers.Of("stage", "Environment"), out var ceiling));
            game.Player.Move(new(0, 1));
            game.Player.Hold("Jump");
            game.Update(4 * Second);
            game.Player.ReleaseAll();
            game.Player.Move(new(0, 1));
            game.Player.Press(button);
            game.Update(Second);
            game.Player.Move(default);
            if (player.Unit.Body.Position.Y is var y && (y > ceiling.Point.Y || y < middle.Y - 3))
                faults.Add($"{room} {side}, {button}: at {player.Unit.Body.Position:0.0} below a ceiling at {ceiling.Point.Y:0.0}");
        }
        Assert.NoErrors(faults);

        player.Unit!.Body.Transform.Position = middle - Vector3.Up * 30;
        game.Update(5 * Second);
        Assert.True(Vector3.Distance(middle, player.Unit.Body.Position) < 30, $"The hero is at {player.Unit.Body.Position}.");
        Assert.True(player.Unit.State.IsOnGround);
    }

    /// Some leaps move only the figure and not its body, and a figure may be taller than its body.
    [Fact]
    public void No_leap_puts_a_head_into_the_lowest_ceiling()
    {
        using var game = new RunningGame { Mission = "ThePilot" }.UntilPlay();
        var player = game.Services.Get<IPlayerProvider>();
        var middle = Places.Get(new("GalleyDeck")).Position + Vector3.Up;
        Assert.True(Physics.Cast(new Ray(middle, Vector3.Up), 40, Ground.Solid, out var ceiling));
        var faults = new List<string>();
        foreach (var hero in EveryButton.Heroes)
        {
            new Situation
            {
                Hero = hero,
                IsLearnt = true,
                At = "GalleyDeck",
                Foes = ["Ballast"],
            }.Arrange();
            foreach (var button in new[] { "Jump", "Web", "Special", "WebZip", "Attack", "Ultimate" })
            foreach (var isAfterJump in new[] { false, true })
            {
                var unit = player.Unit!;
                unit.Body.Transform.Position = middle;
                unit.Health.Normalize = 1;
                unit.State.ReceiveSkillEnergy(1000);
                game.Update(Second / 2);
                if (isAfterJump)
                {
                    game.Player.Press("Jump", 1);
                    game.Update(Second * 4 / 3);
                }
                game.Player.Press(button, 1);
                var (highest, lens) = (float.MinValue, float.MinValue);
                for (var i = 0; i < 3 * Second; i++)
                {
                    unit.Health.Normalize = 1; // the fallen wake in the street
                    game.Update();
                    highest = MathF.Max(highest, unit.Animator.Bones.GetBone(HumanBone.Head)!.Position.Y + Skull);
                    lens = MathF.Max(lens, Graphics.MainCamera!.Transform.Position.Y);
                }
                if (MathF.Max(highest, lens) > ceiling.Point.Y)
                    faults.Add(
                        $"{hero}, {button}, after a jump {isAfterJump}: head {highest - ceiling.Point.Y:0.00}, lens {lens - ceiling.Point.Y:0.00}"
                    );
            }
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }
}

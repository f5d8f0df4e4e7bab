using Korrin.Tests.Start;

namespace Korrin.Tests.World;

/// The hero cooks at a table in the city, with pointer and keys.
public sealed class KitchenTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().UntilPlay();

    private IUnit Hero => _game.Services.Get<IPlayerProvider>().Unit!;
    private PotionsState Kept => _game.State.Inventory.Potions;
    private float Strength => Hero.Stats.GetStat(StatsUtility.BASE_DAMAGE_MULTIPLIER);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void The_right_soup_gives_courage_the_wrong_one_only_heat_and_who_leaves_has_tried_nothing()
    {
        var strength = Strength;
        Cook("CourageTable");
        _game.Player.Press(Key.PadRightStickPress); // a player with a gamepad gets a pointer
        _game.Update(30);
        Assert.Equal(Screen.Size / 2, Input.Pointer);
        _game.Player.Press(Key.Escape);
        _game.Update(60);
        Assert.Equal((0, 0), (Kept.WrongAmount, Kept.Potions.Count));
        Assert.True(Hero is { IsActive: true, Input.IsActive: true });

        Cook("CourageTable");
        Pick("Bread", "Egg", "Ginger", "Ginger", "MoonRadish", "Mint", "Pepper", "Pepper", "SaltJar", "Seaweed");
        Assert.Equal((1, 0), (Kept.WrongAmount, Kept.Potions.Count));
        _game.Update(300);
        Assert.Equal(12, Hero.Health.MaxHp - Hero.Health.CurrentHp);
        Assert.False(Hero.HasAttribute(UnitAttributesUtility.Burning));
        Assert.Equal(strength, Strength);

        Cook("CourageTable");
        Pick("Bread"); // does not belong there
        _game.Player.Press("Interaction");
        _game.Update(10);
        Pick("Ginger", "Pepper", "Egg");
        _game.Update(60); // the cook tastes it
        Assert.Equal(1, Kept.WrongAmount);
        Assert.Equal(1, Kept.Potions["CourageBroth"]);
        Assert.Equal(strength + 0.25f, Strength, 0.001f);
        Assert.True(_game.Services.Get<IViewNavigationTrackingService>().IsCurrentViewBattleScreen);
        Assert.True(Hero is { IsActive: true, Input.IsActive: true });
        Assert.NoErrors(_game.Errors);
    }

    private void Cook(string table)
    {
        var at = Scenes.FindAll<ObjectInteractionBuilder>().Single(thing => thing.SceneObject.Name == table).Transform;
        Hero.Body.Transform.Position = at.Position + at.Forward * 1.8f + Vector3.Up * 0.2f;
        _game.Update(60);
        _game.Player.Press("Interaction");
        _game.Update(90); // the camera is on its way
    }

    /// Picks all ingredients of each kind, in this order.
    private void Pick(params string[] kinds)
    {
        foreach (var kind in kinds)
        {
            while (
                Scenes
                    .FindAll<PotionMakingIngredient>()
                    .FirstOrDefault(lying => lying.CanSelect && lying.IngredientId.ToString() == kind && IsInView(lying))
                    is { } next
            )
            {
                _game.Player.Point(Flat(Graphics.MainCamera!.ToScreen(next.Get<Collider>().Bounds.Center)));
                _game.Update(3);
                _game.Player.Press(Key.MouseLeft);
                _game.Update(6);
                Assert.False(next.CanSelect, $"{kind} can't be picked.");
            }
        }
        _game.Update(120);

        static Vector2 Flat(Vector3 point) => new(point.X, point.Y);
        static bool IsInView(PotionMakingIngredient lying) =>
            Vector3.Distance(lying.Transform.Position, Graphics.MainCamera!.Transform.Position) < 5;
    }
}

using Korrin.Missions;
using Korrin.Tests.Start;
using Korrin.UI;

namespace Korrin.Tests.World;

public sealed class InteractionTests
{
    [Fact]
    public void A_ride_is_offered_only_where_nothing_else_is()
    {
        var service = new InteractableButtonsService();
        var (ride, cook) = (Button(givesWay: true), Button(givesWay: false));
        service.AddButton(ride);
        service.AddButton(cook);
        Assert.Equal([cook], service.ActiveButtons);
        service.RemoveButton(cook);
        Assert.Equal([ride], service.ActiveButtons);
        service.AddButton(cook);
        service.RemoveButton(ride);
        service.RemoveButton(cook);
        Assert.Empty(service.ActiveButtons);

        static IInteractableButton Button(bool givesWay) =>
            new SimpleInteractionButton(() => Task.CompletedTask, new PointOfInterestStaticPositionProvider(default), new(), givesWay);
    }

    [Fact]
    public void What_can_be_used_says_so_from_afar_and_again_when_near()
    {
        using var game = new RunningGame().UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var buttons = game.Services.Get<IInteractableButtonsService>().ActiveButtons;
        var start = hero.Body.Position;

        var calls = 0;
        var thing = new SceneObject("Lever");
        thing.Transform.Position = start + Vector3.Forward * 12;
        var lever = thing.Add(new InteractableController());
        var conditions = game.Services.Get<IInteractableConditionFactory>();
        var condition = conditions.Build(
            new DistanceInteractableConditionConfig { InteractableMethodConfig = new LabelButtonInteractableTriggerMethodConfig() },
            lever
        );
        var pull = new InvokeCallbackAction(
            new(_ =>
            {
                if (++calls == 1)
                    throw new InvalidOperationException("It was stuck.");
            })
        );
        lever.InitializeActions(condition, [pull], null);
        game.Update(5);
        Assert.True(IsBubbleSeen());
        Assert.False(lever.IsInteractionAvailable);

        thing.Transform.Position = start + Vector3.Forward * 80;
        game.Update(2);
        Assert.False(IsBubbleSeen());

        thing.Transform.Position = start + Vector3.Forward;
        game.Update(30);
        Assert.False(IsBubbleSeen());
        Assert.Equal(1, thing.Get<Highlight>().Outline);
        hero.State.Attributes.TryApply(UnitAttributesUtility.CinematicPlaying);
        Assert.Equal(0, thing.Get<Highlight>().Outline);
        hero.State.Attributes.TryRemove(UnitAttributesUtility.CinematicPlaying);
        Assert.Equal(1, thing.Get<Highlight>().Outline);
        Assert.Single(buttons);
        hero.State.Attributes.TryApply(UnitAttributesUtility.InBattle);
        Assert.Empty(buttons);
        hero.State.Attributes.TryRemove(UnitAttributesUtility.InBattle);
        var button = Assert.Single(buttons);

        // A failed action can be tried again.
        Assert.True(button.ClickAsync().IsFaulted);
        game.Update(5);
        Assert.Single(buttons).ClickAsync();
        Assert.Equal(2, calls);

        lever.Reset();
        Assert.Empty(buttons);
        Assert.Equal(0, thing.Get<Highlight>().Outline);

        bool IsBubbleSeen() => thing.Find<Billboard>(In.Children) is not null;
    }

    [Fact]
    public void Who_slides_to_somebody_does_not_stay_inside_them()
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var otti = game.Services.Get<IQuestGiverProvider>().Get(new("OttisCounter")).Transform;
        var way = Vector3.Forward.Turned(240); // against the counter
        hero.Body.Transform.Place = Place.Facing(otti.Position - way * 3.5f, way);
        game.Update(20);
        game.Player.Press("Evade");
        game.Update(12);
        game.Player.Press("Interaction");
        game.Update(100);
        Assert.True(hero.HasAttribute(UnitAttributesUtility.Talking));
        Assert.InRange(Vector3.Distance(hero.Body.Position.Flat, otti.Position.Flat), 1, 4);
    }

    [Fact]
    public void Who_tilts_the_stick_and_steps_aside_at_once_goes_where_he_points()
    {
        using var game = new RunningGame { Mission = "Heave" }.UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        game.Update(60);
        var (from, ahead) = (hero.Body.Position, Graphics.MainCamera!.Transform.Forward.Flat.Normalized);
        game.Player.Move(-Vector2.UnitY);
        game.Player.Press("Evade");
        game.Update(20);
        Assert.True(Vector3.Dot(hero.Body.Position - from, ahead) < -1, $"from {from} to {hero.Body.Position}, ahead is {ahead}");
    }

    [Fact]
    public void Somebody_put_into_the_world_talks_to_whoever_comes()
    {
        using var game = new RunningGame().UntilPlay();
        var hero = game.Services.Get<IPlayerProvider>().Unit!;
        var objects = game.Services.Get<IInteractableObjectsService>();
        var signals = game.Services.Get<ISignalObservable>();
        var inside = 0;
        signals.Subscribe<UnitEnterToInteractionZoneSignal>(_ => inside++);
        signals.Subscribe<UnitLeaveInteractionZoneSignal>(_ => inside--);

        var template = new SceneObject("Parrot") { IsActive = false };
        template.Add(new Collider { Shape = Shape.Sphere(2), IsTrigger = true });
        template.Add(
            new InteractableObject
            {
                StartActions = new List<IInteractionAction> { new Talk() },
                IdleActions = new List<IInteractionAction> { new Preen() },
                DisableAutoStart = true,
            }
        );
        Assets.MakeWith(path => path == "Parrot" ? template : null);
        game.Services.Get<ISpawnPointsStorage>().Add(new Perch(hero.Body.Position + Vector3.Forward * 10));
        var config = new InteractableObjectConfig { AssetId = new("Parrot"), SpawnPointId = new("Perch") };

        var parrot = objects.Spawn(config, IndicatorType.InteractableObject, false);
        Assert.Throws<InvalidOperationException>(() => objects.Spawn(config, IndicatorType.InteractableObject, false));
        parrot.SetInteractionState(true);
        game.Update(2);
        Assert.NotNull(parrot.IndicatorAnchor.Find<Billboard>(In.Children));

        parrot.SetPositionAndRotation(hero.Body.Position, Quaternion.Identity);
        game.Update(5);
        Assert.Equal(1, inside);
        Talk.Count = 0;
        Preen.Count = 0;
        var idle = parrot.StartIdle();
        game.Update(5);
        Assert.InRange(Preen.Count, 4, 6);
        game.Player.Press("Interaction");
        game.Update(5);
        Assert.True(idle.IsCompletedSuccessfully);
        Assert.Equal(1, Talk.Count);

        // A destroyed object no longer counts the player as near.
        objects.Destroy(config);
        game.Update(2);
        Assert.Equal(0, inside);
        Assert.NotSame(parrot, objects.Spawn(config, IndicatorType.InteractableObject, false));

        // A released one stays, and another one can come.
        var released = objects.Release(config);
        objects.Destroy(config);
        game.Update(2);
        Assert.True(released.IsAlive);
        objects.Spawn(config, IndicatorType.InteractableObject, false);
        Assert.NoErrors(game.Errors);
    }

    private sealed class Perch(Vector3 position) : ISpawnPoint
    {
        public SpawnPointId Id { get; } = new("Perch");
        public Vector3 Position => position;
        public Quaternion Rotation => Quaternion.Identity;
        public Transform Transform => throw new NotSupportedException();
    }

    /// An action that is copied with its template.
    private sealed class Talk : NonInitializedAction
    {
        public static int Count { get; set; }

        public override Task Invoke(CancellationToken cancellationToken)
        {
            Count++;
            return Task.CompletedTask;
        }
    }

    private sealed class Preen : NonInitializedAction
    {
        public static int Count { get; set; }

        public override Task Invoke(CancellationToken cancellationToken)
        {
            Count++;
            return Task.CompletedTask;
        }
    }
}

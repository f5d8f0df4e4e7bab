using Korrin.Tests.Start;
using Korrin.World.InteractableEnvironment;

namespace Korrin.Tests.World;

public sealed class StepTests
{
    [Fact]
    public void Steps_stage_the_player_and_give_back_what_they_took_when_they_are_broken_off()
    {
        using var game = new RunningGame().UntilPlay();
        var player = game.Services.Get<IPlayerProvider>().Unit!;
        var mark = new SceneObject("Mark");
        mark.Transform.Position = player.Body.Position + Vector3.Forward * 5;

        var broken = Begin(
            new PlayerPositioningAction { PlayerLockState = PlayerLockState.TeleportToTargetAndLock, TargetObject = mark.Transform }
        );
        Assert.True(player.State.DisableMovementInput);
        Assert.InRange(Vector3.Distance(player.Body.Position.Flat, (mark.Transform.Position + Vector3.Forward * 3).Flat), 0, 0.2f);
        Stop(broken);
        Assert.False(player.State.DisableMovementInput || player.HasAttribute(UnitAttributesUtility.CinematicPlaying));

        // An interaction that has let the player go must not do so again in a later scene.
        var over = Begin(
            new PlayerPositioningAction { PlayerLockState = PlayerLockState.LandOnTheGroundAndLock },
            new PlayerPositioningAction { PlayerLockState = PlayerLockState.Unlock }
        );
        Assert.False(player.State.DisableMovementInput);
        player.State.Attributes.TryApply(UnitAttributesUtility.CinematicPlaying);
        Stop(over);
        Assert.True(player.HasAttribute(UnitAttributesUtility.CinematicPlaying));
        player.State.Attributes.TryRemove(UnitAttributesUtility.CinematicPlaying);

        Run(new TurnPlayerToTargetAction { TargetObject = mark.Transform, Duration = 0.2f });
        game.Update(20);
        Assert.True(Vector3.Dot(player.Body.Forward, (mark.Transform.Position - player.Body.Position).Flat.Normalized) > 0.98f);

        // There may be other clerks in the city.
        IEnumerable<EnemyController> Clerks() =>
            game.Services.Get<IActiveEnemyProvider>().ActiveEnemy.Where(enemy => enemy.Unit.Stats.Preset.Id.ToString() == "Clerk");
        var spawn = new Korrin.World.InteractableEnvironment.SpawnEnemyAction
        {
            Preset = Assets.Load<UnitPreset>("Units/Enemies/Clerk"),
            RootObject = mark,
        };
        Run(spawn);
        game.Update(5);
        Assert.Single(Clerks());
        Run(new SetActiveEnemyAction { Activate = false });
        Assert.False(Clerks().Single().EnableAI);
        spawn.Cleanup();
        game.Update(5);
        Run(spawn); // with a brain of its own again
        game.Update(5);
        Assert.Single(Clerks());
        Assert.NoErrors(game.Errors);

        void Run(IInteractionAction step)
        {
            step.Initialize(game.Services);
            step.Invoke(default).Forget();
            game.Update(2);
        }

        InteractableObject Begin(params IInteractionAction[] steps)
        {
            var thing = new InteractableObject { StartActions = [.. steps, new WaitAction { DurationInSeconds = new(9, 9) }] };
            new SceneObject("Thing") { IsActive = false }.Add(thing);
            game.Services.Inject(thing);
            thing.StartInteraction().Forget();
            game.Update(4);
            return thing;
        }

        void Stop(InteractableObject thing)
        {
            thing.StopInteraction();
            game.Update(2);
        }
    }
}

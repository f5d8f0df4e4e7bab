using Korrin.Missions;
using Korrin.Tests.Start;
using Korrin.World;
using Steps = Korrin.World.InteractableEnvironment;

namespace Korrin.Tests.World;

public sealed class ConjurerTests
{
    [Fact]
    public void What_the_conjurer_works_with_stands_beside_him()
    {
        using var game = new RunningGame { Mission = "ViewFromAbove" }.UntilPlay();
        var conjurer = Scenes
            .FindAll<SpawnEnvironmentUnitPlaceholderView>()
            .First(placeholder => placeholder.UnitPreset.Path.EndsWith("Conjurer"));
        var steps = conjurer.SpawnBehaviours.OfType<InteractionSpawnBehaviour>().Single().Configuration.StartActions;
        Transform[] things =
        [
            steps.OfType<Steps.TeleportTargetAction>().Single().TargetObject,
            steps.OfType<Steps.SpawnEnemyAction>().Single().RootObject.Transform,
        ];
        Assert.All(things, thing => Assert.InRange(Vector3.Distance(thing.Position, conjurer.Transform.Position), 0.1f, 5));
    }
}

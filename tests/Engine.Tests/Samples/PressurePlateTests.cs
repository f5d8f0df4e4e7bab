namespace Engine.Tests.Samples;

/// Raises a door when a unit steps on the plate, and lowers it when the unit leaves.
public sealed class PressurePlate : SceneComponent
{
    public required Transform Door { get; init; }
    public float Height { get; init; } = 3;

    protected override void OnCreated()
    {
        var plate = Get<Collider>();
        plate.Entered += other => MoveDoor(other, Height, 0.5f);
        plate.Exited += other => MoveDoor(other, 0, 0.8f);
    }

    private void MoveDoor(Collider other, float height, float seconds)
    {
        if (other.Find<Visitor>() is not null)
            Tween.MoveLocal(Door, Vector3.Up * height, seconds);
    }
}

public sealed class Visitor : SceneComponent;

public class PressurePlateTests
{
    [Fact]
    public void A_visitor_lifts_the_door_and_lets_it_down_again()
    {
        using var engine = new TestEngine();
        var door = new SceneObject("door").Transform;
        var plate = new SceneObject("plate");
        plate.Add(new Collider { Shape = Shape.Box(new(2)), IsTrigger = true });
        plate.Add(new PressurePlate { Door = door });

        var barrel = new SceneObject("barrel");
        barrel.Add(new CapsuleMover());
        engine.Update(60);
        Assert.Equal(0, door.Position.Y);

        var visitor = new SceneObject("visitor");
        visitor.Add(new Visitor());
        visitor.Add(new CapsuleMover());
        engine.Host.UpdateUntil(() => door.Position.Y == 3, within: 1);

        visitor.Transform.Position = new(10, 0, 0);
        engine.Host.UpdateUntil(() => door.Position.Y == 0, within: 1);
        Assert.Empty(engine.Lines);
    }
}

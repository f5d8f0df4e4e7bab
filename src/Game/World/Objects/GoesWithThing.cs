namespace Korrin.World;

/// Belongs to an object of the scenery, and is hidden while that is hidden for the camera.
public sealed class GoesWithThing : SceneComponent
{
    private readonly List<Renderer> _parts = [];

    /// Width, height and depth in metres of the scenery's object, which stands in the same place as the object of this component.
    public required Vector3 Size { get; init; }

    protected override void OnLateFrame()
    {
        var isGone =
            Graphics.MainCamera is { InSight: { } hero, Transform.Position: var eye }
            && new SightLine(eye, new(hero, 1)).Takes(
                new(new(Transform.Position, 0), Vector4.One),
                new(new(-Size.X / 2, 0, -Size.Z / 2), new(Size.X / 2, Size.Y, Size.Z / 2)),
                ThingShape.Low
            );
        FindAll(In.Children, _parts);
        foreach (var part in _parts)
            part.IsOn = !isGone;
    }
}

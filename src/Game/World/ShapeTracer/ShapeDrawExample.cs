namespace Korrin.World;

/// Lets you try a shape without its mission.
public sealed class ShapeDrawExample : SceneComponent
{
    private IShapeTracerService _shapeTracer = null!;

    public required ShapeId ShapeId { get; set; }

    public void Construct(IShapeTracerService shapeTracer) => _shapeTracer = shapeTracer;

    public void Show() => _shapeTracer.WaitUntilShapeTracedAsync(new(ShapeId), Gone).Forget();
}

namespace Korrin.World;

/// Lets somebody try a shape without the mission that asks for it.
public sealed class ShapeDrawExample : SceneComponent
{
    private IShapeTracerService _shapeTracer = null!;

    public required ShapeId ShapeId { get; set; }

    public void Construct(IShapeTracerService shapeTracer) => _shapeTracer = shapeTracer;

    public void Show() => _shapeTracer.WaitUntilShapeTracedAsync(new(ShapeId), Gone).Forget();
}

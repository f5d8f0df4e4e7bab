namespace Korrin.World;

/// Is told about every shape that is shown, each failed stroke, and the result.
public interface IShapeTraceAnalytics
{
    void TraceRequest(ShapeTraceRequest request);
    void TraceResponse(ShapeTraceResponse response);
}

/// Only writes to the log.
public sealed class ShapeTraceAnalytics : IShapeTraceAnalytics
{
    private const string Category = "ShapeTrace";

    public void TraceRequest(ShapeTraceRequest request) => Category.LogWithCategory(request.ShapeId);

    public void TraceResponse(ShapeTraceResponse response) => Category.LogWithCategory(response);
}

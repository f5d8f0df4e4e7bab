namespace Korrin.World;

/// Hears of every shape that is to be drawn, of each stroke that failed, and of how it ended.
public interface IShapeTraceAnalytics
{
    void TraceRequest(ShapeTraceRequest request);
    void TraceResponse(ShapeTraceResponse response);
}

/// Writes it into the log and sends nothing.
public sealed class ShapeTraceAnalytics : IShapeTraceAnalytics
{
    private const string Category = "ShapeTrace";

    public void TraceRequest(ShapeTraceRequest request) => Category.LogWithCategory(request.ShapeId);

    public void TraceResponse(ShapeTraceResponse response) => Category.LogWithCategory(response);
}

using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

/// A shape that the player draws, such as a knot.
public sealed class ShapeId(string? value = "") : StringEntityId<ShapeId>(value);

/// Points are shares of the drawing area, from its lower left corner.
public sealed record ShapeDefinition
{
    public required string ShapeName { get; init; }

    /// The outline in drawing order.
    public required IReadOnlyList<Vector2> Points { get; init; }

    /// How far the pointer may be from the outline.
    public float Tolerance { get; init; } = 0.05f;
    public bool EnforceDirection { get; init; } = true;
    public bool ClosedLoop { get; init; } = true;
}

public interface IShapeDatabase
{
    bool TryGet(ShapeId shapeId, [NotNullWhen(true)] out ShapeDefinition? shape);
}

public interface IShapeTracerAudioExtensionConfiguration
{
    bool IsActive { get; }

    /// The pitch of the sound while drawing, from the beginning of the shape to its end.
    Vector2 TraceShapePitchRange { get; }

    /// How the pitch rises along the outline; null for evenly.
    Curve? PitchCurve { get; }
    SoundId SuccessSound { get; }
    SoundId FailedSound { get; }
    SoundId ProgressSound { get; }
}

public sealed class ShapeDatabase : Asset, IShapeDatabase, IShapeTracerAudioExtensionConfiguration
{
    public IReadOnlyList<ShapeDefinition> Shapes { get; init; } = [];
    public bool IsActive { get; init; } = true;
    public Vector2 TraceShapePitchRange { get; init; } = new(0.8f, 1.4f);
    public Curve? PitchCurve { get; init; }
    public SoundId SuccessSound { get; init; } = new();
    public SoundId FailedSound { get; init; } = new();
    public SoundId ProgressSound { get; init; } = new();

    public bool TryGet(ShapeId shapeId, [NotNullWhen(true)] out ShapeDefinition? shape) =>
        (shape = Shapes.FirstOrDefault(known => known.ShapeName == shapeId.ToString())) is not null;
}

public static class ShapeTracerExtensions
{
    private const float SamePoint = 1e-10f;

    /// The points of the outline. A closed loop ends where it starts.
    public static Vector2[] BuildTargetPoints(this ShapeDefinition shape) => Close(shape.Points, shape.ClosedLoop);

    public static Vector2[] Close(IReadOnlyList<Vector2> points, bool isClosed) =>
        isClosed && points.Count > 1 && Vector2.DistanceSquared(points[0], points[^1]) >= SamePoint ? [.. points, points[0]] : [.. points];
}

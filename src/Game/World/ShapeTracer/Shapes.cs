using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

/// A shape that the player draws, such as a knot.
public sealed class ShapeId(string? value = "") : StringEntityId<ShapeId>(value);

/// Points are shares of the drawing area, from its lower left.
public sealed record ShapeDefinition
{
    public required string ShapeName { get; init; }

    /// The outline in drawing order.
    public required IReadOnlyList<Vector2> Points { get; init; }

    /// How far the hand may stray.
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

    /// The pitch of the sound that accompanies the hand, from the shape's beginning to its end.
    Vector2 TraceShapePitchRange { get; }

    /// How the pitch rises on the way; evenly without one.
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

    /// The outline's points. A closed loop ends where it began.
    public static Vector2[] BuildTargetPoints(this ShapeDefinition shape) => Close(shape.Points, shape.ClosedLoop);

    public static Vector2[] Close(IReadOnlyList<Vector2> points, bool isClosed) =>
        isClosed && points.Count > 1 && Vector2.DistanceSquared(points[0], points[^1]) >= SamePoint ? [.. points, points[0]] : [.. points];
}

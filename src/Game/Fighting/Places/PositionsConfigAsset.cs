using System.Diagnostics.CodeAnalysis;

namespace Korrin.World;

/// Positions by their names.
public interface IPositionSetProvider
{
    PositionsSetConfig GetAllPositions();

    /// Finds a position; null for an unknown name.
    PositionConfig? GetPositionConfig(PositionId point);
}

public sealed class PositionsSetConfig
{
    public List<PositionConfig> Points { get; init; } = [];

    /// Keeps an existing point of that name.
    public PositionId AddOrDefault(Transform root)
    {
        var point = PositionConfigUtility.Convert(root);
        if (!Points.Exists(known => known.Id == point.Id))
            Points.Add(point);
        return point.Id;
    }
}

/// A document with positions of its own. It also knows the places of the city by their names.
public class PositionsConfigAsset : Asset, IPositionSetProvider
{
    public IReadOnlyList<PositionConfig> Points { get; init; } = [];

    public PositionsSetConfig GetAllPositions() => new() { Points = [.. Points] };

    public virtual PositionConfig? GetPositionConfig(PositionId point) =>
        Points.FirstOrDefault(known => known.Id == point)?.InWorld() ?? Places.Find(point);
}

public static class PositionConfigUtility
{
    public static PositionConfig Convert(Transform transform) =>
        new()
        {
            Id = new(transform.SceneObject.Name),
            Position = transform.Position,
            Rotation = transform.Rotation,
        };

    public static PositionConfig ToPositionConfig(this Vector3 position) => new() { Position = position };

    public static void Apply(this Transform transform, PositionConfig config) => transform.Place = new(config.Position, config.Rotation);

    public static bool IsPointReached(this PositionConfig config, Vector3 position, float sqrDistance) =>
        Vector3.DistanceSquared(config.Position, position) <= sqrDistance;

    public static bool IsNone([NotNullWhen(false)] this PositionId? id) => string.IsNullOrEmpty(id?.ToString());

    /// For an unknown id the exception names the id and the document.
    public static PositionConfig Get(this IPositionSetProvider positions, PositionId id) =>
        positions.GetPositionConfig(id)
        ?? throw new ConfigurationException($"{(positions as Asset)?.Path ?? positions.GetType().Name} has no position '{id}'.");
}

using Newtonsoft.Json;

namespace Korrin.World;

/// A named place in the world, and which way one looks there.
public sealed record PositionConfig
{
    [JsonProperty("id")]
    public string Name { get; init; } = "null";
    public Vector3 Position { get; init; }
    /// Degrees.
    [JsonProperty("rotation")]
    public Vector3 Angles { get; init; }

    [JsonIgnore]
    public PositionId Id => new(Name);
    [JsonIgnore]
    public Quaternion Rotation => Quaternion.Angles(Angles);
}

public sealed record PositionsSetConfig
{
    public List<PositionConfig> Points { get; init; } = [];

    /// Makes a place out of an object, unless there is one of that name.
    public PositionId AddOrDefault(Transform root)
    {
        var config = PositionConfigUtility.Convert(root);
        if (!Points.Exists(point => point.Id == config.Id)) Points.Add(config);
        return config.Id;
    }
}

public interface IPositionSetProvider
{
    PositionsSetConfig GetAllPositions();
    /// None: nobody knows that place.
    PositionConfig? GetPositionConfig(PositionId point);
}

public static class PositionConfigUtility
{
    public static PositionConfig Convert(this Transform transform) =>
        new() { Name = transform.SceneObject.Name, Position = transform.Position, Angles = transform.Rotation.ToAngles() };

    public static PositionConfig ToPositionConfig(this Vector3 position) => new() { Position = position };
    public static void Apply(this Transform transform, PositionConfig config) => transform.Place = new(config.Position, config.Rotation);

    public static bool IsPointReached(PositionConfig config, Vector3 position, float sqrDistance) =>
        Vector3.DistanceSquared(config.Position, position) <= sqrDistance;
}

namespace Korrin.World;

/// Something that webs stick to and heroes perch on.
public interface IWebHandle
{
    WebHandleType Type { get; set; }
    Vector3 Position { get; }

    /// Whether it is a single point, without room to walk on.
    bool IsFixed { get; }
    bool IsEnemy { get; }
}

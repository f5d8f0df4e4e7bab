namespace Korrin.World;

/// Something that webs stick to and heroes perch on.
public interface IWebHandle
{
    WebHandleType Type { get; set; }
    Vector3 Position { get; }

    /// One point. There is no room to walk on it.
    bool IsFixed { get; }
    bool IsEnemy { get; }
}

namespace Korrin.Session;

/// Something that webs stick to and heroes perch on.
public interface IWebHandle
{
    /// There is no room to walk on it.
    bool IsFixed { get; }
}

namespace Korrin.World;

/// All sound effects.
public interface ISoundsManager
{
    /// Unknown names stay silent.
    void Play(string sound);
    void Play(string sound, Vector3 pos);
}

namespace Korrin.Visuals;

public enum WebState
{
    None = 0,
    Spawn = 1,
    Destroy = 2,
    Spawned = 3,
}

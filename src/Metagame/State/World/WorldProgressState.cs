/*
 * Keeps one position, which is the origin until it is set.
 */
namespace Korrin.Common.Metagame.State;

public sealed class WorldProgressState
{
    public Vector3 CharacterPosition { get; set; }
}

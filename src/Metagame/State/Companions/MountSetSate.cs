/*
 * Saves obtained mounts as a list of ids, empty in a new game.
 */
namespace Korrin.Common.Metagame.State;

public sealed class MountSetSate
{
    public List<MountId> ObtainedMounts { get; set; } = [];
}

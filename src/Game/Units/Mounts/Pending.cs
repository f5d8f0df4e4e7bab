/*
 * Stands in as a mount factory that gives no mounts: TrySpawn returns false with null, and Despawn
 * does nothing.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units;

/// Nobody rides yet.
public sealed class PendingMountFactory : IMountFactory
{
    public void Despawn(IMount mount) { }

    public bool TrySpawn(MountId? id, IUnit rider, [NotNullWhen(true)] out IMount? mount)
    {
        mount = null;
        return false;
    }
}

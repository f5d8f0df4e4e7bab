/*
 * Supplies a mount for a rider and takes it back afterwards.
 */
using System.Diagnostics.CodeAnalysis;

namespace Korrin.Units;

public interface IMountFactory
{
    bool TrySpawn(MountId? id, IUnit rider, [NotNullWhen(true)] out IMount? mount);
    void Despawn(IMount mount);
}

/*
 * Lends out mounts from a pool with a stack of idle ones for each id, and instantiates the
 * template when no living one is left. TrySpawn only places the mount at the rider; Activate must
 * follow to seat the rider. Despawn disables the mount and stores it for the next TrySpawn.
 */
using System.Diagnostics.CodeAnalysis;
using static Korrin.Units.CoreUnit.UnitAttributesUtility;

namespace Korrin.Units;

/// Creates mounts, and reuses them as long as their scene exists.
public sealed class MountFactory(IMountsConfigurations configurations, EffectsPoolsManger effects, IGameObjectFactory gameObjectFactory)
    : IMountFactory
{
    private readonly Dictionary<MountId, Stack<MountController>> _mountsPool = [];

    /// <summary>
    /// Returns false if an attribute of the rider forbids riding, or flying for a flying mount. An
    /// id without a config throws instead.
    /// </summary>
    public bool TrySpawn(MountId? id, IUnit rider, [NotNullWhen(true)] out IMount? mount)
    {
        mount = null;
        if (id is null || rider.HasAttribute(MountDisabled))
            return false;
        var config = configurations.GetConfig(id);
        if (config.MovementConfig is FlyingMountMovementConfig && rider.HasAttribute(FlightDisabled))
            return false;
        mount = Take(id) ?? Make(id, config);
        mount.Transform.Place = rider.Body.Transform.Place;
        effects.ShowOn(mount.Transform, config.MountEffectId, rider.Body.Position);
        return true;
    }

    /// <summary>
    /// Call it once per ride, since each call pushes the mount and a doubled entry would be lent
    /// out twice.
    /// </summary>
    public void Despawn(IMount mount)
    {
        effects.ShowAt(configurations.GetConfig(mount.Id).DismountEffectId, mount.Transform.Position);
        mount.Disable();
        if (!_mountsPool.TryGetValue(mount.Id, out var idle))
            _mountsPool[mount.Id] = idle = [];
        idle.Push((MountController)mount);
    }

    private MountController? Take(MountId id)
    {
        if (!_mountsPool.TryGetValue(id, out var idle))
            return null;
        // Idle mounts can be destroyed along with their scene, so dead ones are dropped here until
        // a living one turns up.
        while (idle.TryPop(out var mount))
            if (mount.IsAlive)
                return mount;
        return null;
    }

    private MountController Make(MountId id, MountConfig config)
    {
        var mount = gameObjectFactory.Instantiate(config.Template).Get<MountController>();
        mount.Setup(id, config);
        return mount;
    }
}

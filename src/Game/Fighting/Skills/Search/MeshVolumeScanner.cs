/*
 * Brings each target's collider centre into the frame of a tube, so that one forward-pointing test
 * in the config serves all four sides.
 */
namespace Korrin.Units.CoreUnit.Skills;

/// Finds the units in one of the tubes around a unit: first ahead, then left, right and behind.
public sealed class MeshVolumeScanner(MeshScanVolumeConfig config) : IVolumeScanner
{
    private static readonly (SearchDirection Direction, Quaternion Turn)[] Directions =
    [
        (SearchDirection.Forward, Quaternion.Identity),
        (SearchDirection.Left, Quaternion.Angles(0, -90, 0)),
        (SearchDirection.Right, Quaternion.Angles(0, 90, 0)),
        (SearchDirection.Backward, Quaternion.Angles(0, 180, 0)),
    ];

    private readonly List<IUnit> _cachedUnits = [];

    public List<IUnit> GetTargets(IUnit searcher, IReadOnlyList<IUnit> targets)
    {
        _cachedUnits.Clear();
        if (!searcher.IsExist)
            return _cachedUnits;
        // The tube's axis starts half a body height above the unit's position.
        var origin = searcher.Body.Position + Vector3.Up * searcher.Body.Height / 2;
        foreach (var (direction, turn) in Directions)
        {
            if (!config.Direction.HasFlag(direction))
                continue;
            // Undoes the unit's rotation and the side's turn: a target 3 m to the right gets z = 3
            // in the Right pass.
            var toVolume = Quaternion.Inverse(searcher.Body.Transform.Rotation * turn);
            // Wide tubes can overlap, so a unit already found for an earlier side is not added
            // again.
            for (var i = 0; i < targets.Count; i++)
                if (
                    targets[i] is { IsExist: true } target
                    && config.IsPointInVolume(toVolume * (target.Body.ColliderCenter - origin))
                    && !_cachedUnits.Contains(target)
                )
                    _cachedUnits.Add(target);
        }
        return _cachedUnits;
    }
}

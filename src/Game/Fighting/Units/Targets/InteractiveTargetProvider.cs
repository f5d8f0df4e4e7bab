/*
 * Ranks the active targets by their distance from the camera's line of sight and keeps at most one
 * as the current target. SearchForTarget scores the candidates, tests whether the hero's view of
 * them is free, and hands the winner or null to Choose. Choose alone changes the current target
 * and moves the outline with it. A lock makes searches return early until ClearCurrentTarget lifts
 * it.
 */
namespace Korrin.Units;

/// Chooses the target nearest to the camera's line of sight, and stays with it unless another one is clearly better.
public sealed class InteractiveTargetProvider(IInteractiveTargetSearchConfig config, ICameraManager cameraManager)
    : IInteractiveTargetProvider
{
    private const string LogCategory = "TargetScanner";

    private InteractiveTarget? _currentTarget;
    private bool _isTargetLocked;

    public bool HasTarget => _currentTarget is not null;
    public InteractiveTargetPoint CurrentTarget { get; private set; }

    public void LockCurrentTarget() => _isTargetLocked = true;

    public void ClearCurrentTarget()
    {
        _isTargetLocked = false;
        Choose(null);
    }

    public void SearchForTarget(IUnitBody player)
    {
        // The lock counts only while there is a target. If it is set without one, searches go on
        // and the first target found is then held.
        if (HasTarget && _isTargetLocked || cameraManager.PlayerCamera is not { } camera)
            return;
        var eye = camera.Position;
        var ahead = camera.Transform.Forward;
        // The search starts beside the hero, not at the camera. With the hero 4 m ahead of the
        // camera and a MinCastDistance of 1, the origin is 5 m along the view, so anything nearer
        // to the camera gets no valid score.
        var origin = eye + ahead * (Vector3.Dot(player.Position - eye, ahead) + config.MinCastDistance);

        if (config.EnableDebug)
            WriteDown(InteractiveTarget.All.Where(target => IsGood(target) && Score(target) <= config.CastSphereRadius));

        var kept = IsGood(_currentTarget) ? _currentTarget : null;
        var keptScore = kept is null ? float.MaxValue : Score(kept);
        InteractiveTarget? best = null;
        var bestScore = float.MaxValue;
        foreach (var target in InteractiveTarget.All)
        {
            if (target == kept || !IsGood(target))
                continue;
            var score = Score(target);
            // The ray cast comes last, so it runs only for candidates that would win. With the
            // kept target at 1.0 and a Tolerance of 0.3, a unit must score below 0.7, but an
            // object only below 1.0.
            if (
                score > config.CastSphereRadius
                || score >= bestScore
                || score >= keptScore - (target.UnitTarget is null ? 0 : config.Tolerance)
                || !IsSeen(target)
            )
                continue;
            best = target;
            bestScore = score;
        }
        Choose(best ?? (kept is not null && keptScore <= ReachOf(kept) && IsSeen(kept) ? kept : null));

        // The rank of a target: metres off the line of sight. Lower is better. A unit that is the present target may move out of reach.
        float Score(InteractiveTarget target)
        {
            var way = target.Transform.Position + Vector3.Up - origin;
            var along = Vector3.Dot(way, ahead);
            var isTooFar = along > config.MaxCastDistance && (target != _currentTarget || target.UnitTarget is null);
            // Taking away the part along the view leaves the sideways offset: a point 3 m ahead
            // and 4 m aside scores 4.
            return along <= 0 || isTooFar ? float.MaxValue : (way - ahead * along).Length();
        }

        bool IsSeen(InteractiveTarget target)
        {
            var head = player.Position + Vector3.Up * player.Height;
            var way = target.Transform.Position + Vector3.Up - head;
            return !Physics.Cast(new(head, way), way.Length(), config.EnvironmentLayerMask, out _);
        }
    }

    private static void WriteDown(IEnumerable<InteractiveTarget> found)
    {
        string[] names = [.. found.Select(target => target.SceneObject.Name)];
        LogCategory.LogWithCategory($"Found {names.Length} hits");
        foreach (var name in names)
            LogCategory.LogWithCategory($"Found {name}");
    }

    private float ReachOf(InteractiveTarget target) => target.UnitTarget is null ? config.CastSphereRadius : config.LockedDistance;

    private static bool IsGood(InteractiveTarget? target) =>
        target is { IsAlive: true, IsWorking: true } && target.UnitTarget is not { State.Health.CurrentValue: <= 0 };

    private void Choose(InteractiveTarget? target)
    {
        // Runs for an unchanged target too, so that the stored point follows its movement. On null
        // the old value stays, so callers must check HasTarget first.
        if (target is not null)
            CurrentTarget = new(target.Transform.Position, target.Transform, target);
        if (target == _currentTarget)
            return;
        _currentTarget?.SetOutline(false);
        _currentTarget = target;
        target?.SetOutline(true);
    }
}

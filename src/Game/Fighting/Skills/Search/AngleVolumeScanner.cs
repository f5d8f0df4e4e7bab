namespace Korrin.Units.CoreUnit.Skills;

/// Sorts the targets in a cone, the best first: near, ahead, and not invulnerable.
public sealed class AngleVolumeScanner(TargetsSearchConfig targetsSearchConfig, AngleScanVolumeConfig config) : IVolumeScanner
{
    /// Added to the priority of invulnerable targets, so that they come last.
    private const float LastPriority = 1000;

    private static readonly UnitAttribute[] Bystanders = [UnitAttributesUtility.Hydrant, UnitAttributesUtility.Lootbox];

    private readonly List<IUnit> _cachedValidUnits = [];
    private readonly List<float> _priorities = [];

    public List<IUnit> GetTargets(IUnit searcher, IReadOnlyList<IUnit> targets)
    {
        _cachedValidUnits.Clear();
        _priorities.Clear();
        if (!searcher.IsExist)
            return _cachedValidUnits;

        var forward = GetForward(searcher);
        var origin = searcher.Body.Position + Vector3.Up * searcher.Body.Height / 2;
        for (var i = 0; i < targets.Count; i++)
            if (
                targets[i] is { IsExist: true } target
                && IsInVolume(target.Body.ColliderCenter - origin, forward)
                && !IsFarBystander(searcher, target)
                && !searcher.IsWastedOn(target)
            )
                Insert(target, GetPriority(searcher, target, forward));
        return _cachedValidUnits;
    }

    private bool IsInVolume(Vector3 way, Vector3 forward)
    {
        var distance = way.Length();
        if (distance < config.AvailableDistance.X || distance > config.AvailableDistance.Y)
            return false;
        if (config.LookBehind)
            forward = -forward;
        return Vector3.Angle(way.Flat, forward.Flat) <= config.HorizontalViewAngle
            && GetElevation(way, forward) <= config.VerticalViewAngle;
    }

    private bool IsFarBystander(IUnit searcher, IUnit target) =>
        target.HasAnyAttribute(Bystanders) && searcher.DistanceBetweenCenters(target) > config.FarthestBystander;

    /// The vertical angle between the two directions, without their horizontal difference.
    private static float GetElevation(Vector3 way, Vector3 forward) => MathF.Abs(Pitch(way) - Pitch(forward));

    private static float Pitch(Vector3 way) => float.Degrees(MathF.Atan2(way.Y, way.Flat.Length()));

    private Vector3 GetForward(IUnit searcher)
    {
        var camera = CameraUtility.Main?.Transform.Forward;
        return targetsSearchConfig.ForwardType switch
        {
            ForwardVectorType.CameraForward => camera ?? searcher.Input.Direction,
            ForwardVectorType.Input => searcher.Input.Direction,
            ForwardVectorType.InputThenCameraForward when searcher.Input.ReactiveDirection.Value is var input => input.IsZero()
                ? camera ?? searcher.Body.Forward
                : input,
            _ => searcher.Body.Forward,
        };
    }

    /// How good a target is: the lower the better.
    private float GetPriority(IUnit searcher, IUnit target, Vector3 forward)
    {
        var distance = searcher.DistanceBetweenCenters(target) / config.AvailableDistance.Y;
        var angle = Vector3.Angle((target.Body.Position - searcher.Body.Position).Flat, forward.Flat);
        var priority = (distance + targetsSearchConfig.DistanceFactor) * targetsSearchConfig.AngleFactor.At(angle);
        return target.HasAttribute(UnitAttributesUtility.Invulnerable) ? LastPriority + priority : priority;
    }

    /// Inserts a target in order. Of equal targets the later one comes first.
    private void Insert(IUnit target, float priority)
    {
        var at = _priorities.Count;
        while (at > 0 && _priorities[at - 1] >= priority)
            at--;
        _priorities.Insert(at, priority);
        _cachedValidUnits.Insert(at, target);
    }
}

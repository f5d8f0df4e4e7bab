/*
 * Keeps one sphere for each registered prop in two arrays that share an index, and hands the
 * spheres to a visibility group that watches them from the main camera. The group's reports come
 * back through Tell, which passes them to the prop at that index. A prop registers when it is
 * constructed, corrects its sphere through Place when it starts, and unregisters when it is gone.
 * From Initialize until Dispose, FollowMovers moves the spheres of dynamic props in batches. The
 * props fill the first _count slots without gaps, and the loops and searches rely on that.
 */
namespace Korrin.Session;

/// Stops the props of the city while they are far away or out of the picture.
public sealed class CustomCullingGroupService : INeedInitialize, IDisposable
{
    private const int SpheresCount = 256;

    /// Milliseconds in which all moving props are checked once, in batches.
    private const float TargetCycleTimeMs = 3000;
    private const int MinBatchSize = 8;
    private const int MaxBatchSize = 64;
    private const float MinUpdateDelayMs = 100;
    private const float MaxUpdateDelayMs = 800;

    /// Metres.
    private static readonly float[] DistanceBands = [20, 40, 60, 80, 100];

    private readonly IPerformanceService _performanceService;
    private readonly VisibilityGroup _cullingGroup;
    private readonly CancellationTokenSource _end = new();
    private CustomCullingGroupObject?[] _registeredObjects = new CustomCullingGroupObject?[SpheresCount];

    /// Each sphere belongs to the object with the same index.
    private WatchedSphere[] _spheres = new WatchedSphere[SpheresCount];
    private int _count;
    /// <summary>
    /// Where the last batch began. It is taken modulo _count before use, so it stays valid when
    /// props have been removed in the meantime.
    /// </summary>
    private int _batchCursor;

    /// Logs every change of a prop's state.
    public bool ShowLogs { get; set; }

    public CustomCullingGroupService(ICameraManager cameraManager, IPerformanceService performanceService)
    {
        _performanceService = performanceService;
        _cullingGroup = new(cameraManager.MainCamera!, DistanceBands);
        _cullingGroup.Changed += Tell;
    }

    public void Initialize() => FollowMovers().Forget();

    public void Dispose()
    {
        _end.Cancel();
        _cullingGroup.Dispose();
    }

    /// The index of the first band that reaches this distance, at the present quality.
    public int BandIndexForDistance(float meters)
    {
        // At a LodBias of 1, 50 metres pass the bands 20 and 40 and stop at 60, which gives 2. At
        // 0.5 the reach is 25 and the result 1. A reach above 100 gives 5, one past the last band.
        // The loop needs the bands in ascending order.
        var reach = meters * _performanceService.CurrentPerformanceSettings.LodBias;
        var band = 0;
        while (band < DistanceBands.Length && DistanceBands[band] < reach)
            band++;
        return band;
    }

    public void Register(CustomCullingGroupObject prop)
    {
        // Both arrays grow together, from 256 to 512 and so on, so that an index means the same
        // prop in each.
        if (_count == _spheres.Length)
        {
            Array.Resize(ref _registeredObjects, _count * 2);
            Array.Resize(ref _spheres, _count * 2);
        }
        _registeredObjects[_count] = prop;
        _spheres[_count] = new(prop.Transform.Position, prop.Radius);
        // Array.Resize replaces the array, so the group is given the present one together with the
        // new count.
        _cullingGroup.Watch(_spheres, ++_count);
        if (ShowLogs)
            DevLogs.Log($"[CullingGroup]: Registered {prop.SceneObject.Name}. Total count: {_count}");
    }

    /// Moves the prop's sphere to where the prop is now.
    public void Place(CustomCullingGroupObject prop)
    {
        var index = Array.IndexOf(_registeredObjects, prop, 0, _count);
        if (index >= 0)
            _spheres[index].Center = prop.Transform.Position;
    }

    public void UnRegister(CustomCullingGroupObject prop)
    {
        // A prop that isn't registered gives -1, so a repeated call changes nothing.
        var index = Array.IndexOf(_registeredObjects, prop, 0, _count);
        if (index < 0)
            return;
        _cullingGroup.RemoveAt(index);
        // The last prop takes the free slot. With five props, removing index 1 moves the prop from
        // 4 to 1 and leaves a count of four, so indexes must not be kept outside.
        _registeredObjects[index] = _registeredObjects[--_count];
        _registeredObjects[_count] = null;
        if (ShowLogs)
            DevLogs.Log($"[CullingGroup]: Unregistered {prop.SceneObject.Name}. Total count: {_count}");
    }

    /// How many props are checked in one batch, and the milliseconds until the next batch.
    public static (int Batch, float Delay) PlanFor(int count)
    {
        if (count == 0)
            return (MinBatchSize, MaxUpdateDelayMs);
        // 100 props give 24000 / 100 = 240 ms with batches of 8. 10 props would give 2400 ms,
        // which is cut to 800. With 300 props 80 ms would be too short, so the delay stays at 100
        // and the batch grows to 10. Above 1920 props the batch stays at 64, and a cycle takes
        // longer than its target.
        var delay = TargetCycleTimeMs * MinBatchSize / count;
        return delay >= MinUpdateDelayMs
            ? (MinBatchSize, Math.Min(delay, MaxUpdateDelayMs))
            : (Math.Clamp((int)MathF.Ceiling(count * MinUpdateDelayMs / TargetCycleTimeMs), MinBatchSize, MaxBatchSize), MinUpdateDelayMs);
    }

    private async Task FollowMovers()
    {
        while (true)
        {
            var (batch, delay) = PlanFor(_count);
            if (_count > 0)
                _batchCursor = (_batchCursor + batch) % _count;
            // The smaller number keeps a batch from visiting a prop twice when there are fewer
            // props than the batch holds.
            for (var i = 0; i < Math.Min(batch, _count); i++)
            {
                var index = (_batchCursor + i) % _count;
                // HasMoved forgets the movement once it is asked, so it comes last and its sphere
                // must be moved at once.
                if (_registeredObjects[index] is { IsAlive: true, IsDynamic: true } prop && prop.HasMoved())
                    _spheres[index].Center = prop.Transform.Position;
            }
            if (!await Wait.Seconds(delay / 1000).Unless(_end.Token))
                return;
        }
    }

    private void Tell(VisibilityChange change)
    {
        if (change.Index >= _count || _registeredObjects[change.Index] is not { IsAlive: true } prop)
            return;
        if (ShowLogs)
            DevLogs.Log(
                $"[CullingGroup]: {prop.SceneObject.Name}. Is dynamic: {prop.IsDynamic} Current distance band: {change.Band}. "
                    + $"Previous distant band: {change.OldBand}. Visible: {change.IsVisible}. Index: {change.Index}"
            );
        prop.Tell(change);
    }
}

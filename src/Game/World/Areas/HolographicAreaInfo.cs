namespace Korrin.World;

/// A board of light that tells what there is to do around here: a small sign for who passes by, a list for who comes near.
/// Nobody reads in a fight, in a scene or against a clock: there it would only hide who strikes or speaks, or slide behind the clock.
public abstract class HolographicAreaInfo : SceneComponent
{
    private const float SwapSeconds = 0.2f;

    /// Metres that the list keeps from the eye, by stepping back behind its post: nearer it would cover the picture.
    private const float Readable = 7;

    /// Metres from the eye to the post within which the list is gone, and from which on it is whole.
    private const float NotThere = 1;
    private const float Whole = 2;

    /// Seconds for which it stays away when the last foe has fallen.
    private const float AfterFight = 3;

    public required Transform Expanded { get; init; }
    public required Transform Collapsed { get; init; }
    public required AreaInfoElement ListElement { get; init; }

    /// The parent of the lines, which come between its first child and its last.
    public required Transform ContentRoot { get; init; }

    protected IDistrictProvider DistrictProvider { get; private set; } = null!;

    private IPlayerProvider _playerProvider = null!;
    private IActiveEnemyProvider _enemies = null!;
    private IWatchedScenes _watched = null!;
    private TimerPopupViewModel _timer = null!;
    private PlayerPresence? _around;
    private bool _isAround;
    private double _fightEnd;

    public void Construct(
        IDistrictProvider districtProvider,
        IPlayerProvider playerProvider,
        IActiveEnemyProvider enemies,
        IWatchedScenes watched,
        IWindowProvider windows
    )
    {
        _timer = windows.GetPopup<TimerPopupViewModel>(asSingle: true);
        _enemies = enemies;
        _watched = watched;
        DistrictProvider = districtProvider;
        _playerProvider = playerProvider;
    }

    public void SwapViews(bool isNear)
    {
        if (isNear)
            UpdateInfos();
        Tween.Scale(Expanded, isNear ? Vector3.One : Vector3.Zero, SwapSeconds);
        Tween.Scale(Collapsed, isNear ? Vector3.Zero : Vector3.One, SwapSeconds);
    }

    protected abstract void UpdateInfos();

    protected override void OnCreated()
    {
        var around = Get<Collider>();
        around.IsTrigger = true;
        _around = new(around, _playerProvider);
        _around.Entered += _ => _isAround = true;
        _around.Left += _ => _isAround = false;
        UpdateInfos();
    }

    protected override void OnGone() => _around?.Forget();

    /// Turns to whoever reads, because light has no back.
    protected override void OnLateFrame()
    {
        var isShown = _isAround && !_watched.IsWatching;
        Expanded.SceneObject.IsActive = Collapsed.SceneObject.IsActive = isShown;
        if (!isShown || Graphics.MainCamera is not { } camera)
            return;
        Expanded.Rotation = Collapsed.Rotation = Quaternion.Look((Transform.Position - camera.Transform.Position).Flat);
        if (_playerProvider.Unit?.HasAttribute(UnitAttributesUtility.InBattle) == true || _enemies.IsAnyNear(Transform.Position))
            _fightEnd = Clock.Now + AfterFight;
        var isBusy = Clock.Now < _fightEnd || _timer.IsActive.Value || _timer.IsChallengeTimerActive.Value;
        var distance = Vector3.Distance(Expanded.Position, camera.Transform.Position);
        ContentRoot.LocalPosition = ContentRoot.LocalPosition with { Z = MathF.Max(Readable - distance, 0) };
        ContentRoot.Find<UiGroup>()?.Alpha = isBusy ? 0 : float.Share(NotThere, Whole, distance);
    }
}

/// The list unfolds for who comes into its own area.
public sealed class SwapViewsRadius : SceneComponent
{
    private IPlayerProvider _playerProvider = null!;
    private PlayerPresence? _near;

    public required HolographicAreaInfo HolographicAreaInfo { get; init; }

    public void Construct(IPlayerProvider playerProvider) => _playerProvider = playerProvider;

    protected override void OnCreated()
    {
        var near = Get<Collider>();
        near.IsTrigger = true;
        _near = new(near, _playerProvider);
        _near.Entered += _ => HolographicAreaInfo.SwapViews(true);
        _near.Left += _ => HolographicAreaInfo.SwapViews(false);
    }

    protected override void OnGone() => _near?.Forget();
}

/// What has been done in a district, and what not yet.
public sealed class SummerIslandAreaInfo : HolographicAreaInfo
{
    private readonly List<(AreaInfoData Data, AreaInfoElement Line)> _lines = [];

    public DistrictId DistrictId { get; init; } = new();
    public IReadOnlyList<AreaInfoData> InfoDatas { get; init; } = [];

    protected override void UpdateInfos()
    {
        var activities = DistrictProvider.GetDistrict(DistrictId).AllActivities;
        if (_lines.Count > 0)
        {
            foreach (var (data, line) in _lines)
                line.UpdateCount(Find(data)?.Current ?? 0);
            return;
        }
        foreach (var data in InfoDatas)
        {
            var counter = Find(data);
            if (counter is null && data.TargetMode != AreaInfoMode.Text)
            {
                Log.Error($"{DistrictId} counts no '{data.ProgressionCounterId}'.", this);
                continue;
            }
            var made = ListElement.SceneObject.Copy(ContentRoot);
            made.Transform.SiblingIndex = _lines.Count + 1;
            made.IsActive = true;
            var line = made.Get<AreaInfoElement>();
            line.SetVisuals(data, counter?.Current ?? 0);
            _lines.Add((data, line));
        }

        IProgressionCounter? Find(AreaInfoData data) => activities.FirstOrDefault(activity => activity.Id == data.ProgressionCounterId);
    }
}

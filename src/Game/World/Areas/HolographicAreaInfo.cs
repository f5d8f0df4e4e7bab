namespace Korrin.World;

/// A holographic board that lists the activities in its area: a small sign for players who pass by, a list for those who come near. It is
/// hidden during fights, scenes and time limits: there it would cover enemies and speakers, or lie behind the clock.
public abstract class HolographicAreaInfo : SceneComponent
{
    private const float SwapSeconds = 0.2f;

    /// The least distance in metres between the camera and the list, which moves back behind its post: nearer it would cover the picture.
    private const float Readable = 7;

    /// Metres from the camera to the post within which the list is invisible, and from which on it is fully visible.
    private const float NotThere = 1;
    private const float Whole = 2;

    /// The list is invisible if it sticks out over the picture's edge by this share of the picture's width: it could not be read.
    private const float CutOff = 0.02f;

    /// Metres: half the list's width, half the hero's width, and how far the hero has to be past the middle before the list changes sides;
    /// and the list's speed in metres a second.
    private const float HalfList = 1.1f;
    private const float Shoulders = 0.5f;
    private const float ChangesSides = 0.5f;
    private const float StepSpeed = 6;

    /// Seconds after the last enemy's defeat for which the board stays hidden.
    private const float AfterFight = 3;

    public required Transform Expanded { get; init; }
    public required Transform Collapsed { get; init; }
    public required AreaInfoElement ListElement { get; init; }

    /// The parent of the lines, which are added between its first and its last child.
    public required Transform ContentRoot { get; init; }

    protected IDistrictProvider DistrictProvider { get; private set; } = null!;

    private IPlayerProvider _playerProvider = null!;
    private IActiveEnemyProvider _enemies = null!;
    private IWatchedScenes _watched = null!;
    private TimerPopupViewModel _timer = null!;
    private PlayerPresence? _around;
    private bool _isAround;
    private double _fightEnd;
    private float _left;
    private float _aside;
    private bool _isReaderRight;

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
        _left = ContentRoot.LocalPosition.X;
        _around = new(around, _playerProvider);
        _around.Entered += _ => _isAround = true;
        _around.Left += _ => _isAround = false;
        UpdateInfos();
    }

    protected override void OnGone() => _around?.Forget();

    /// Turns to the camera, because the board can be read from one side only.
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
        _aside = float.MoveTowards(_aside, StepAside(camera.Transform), StepSpeed * Clock.Delta);
        ContentRoot.LocalPosition = ContentRoot.LocalPosition with { X = _left + _aside, Z = MathF.Max(Readable - distance, 0) };
        ContentRoot.Find<UiGroup>()?.Alpha = isBusy ? 0 : float.Share(NotThere, Whole, distance) * FadeAtEdge(camera);
    }

    private float FadeAtEdge(SceneCamera camera)
    {
        var left = camera.ToView(ContentRoot.Position).X;
        var right = camera.ToView(ContentRoot.Position + Expanded.Right * (2 * HalfList)).X;
        return float.Share(-CutOff, 0, MathF.Min(left, 1 - right));
    }

    /// The hero stands between the camera and the list: the list moves aside, so that the hero does not cover it.
    private float StepAside(Transform eye)
    {
        if (_playerProvider.Unit is not { } player)
            return 0;
        var way = player.Body.Position - eye.Position;
        var ahead = Vector3.Dot(way, eye.Forward);
        if (ahead <= 0)
            return 0;
        var depth = Vector3.Dot(ContentRoot.Position - eye.Position, eye.Forward) / ahead;
        var reader = Vector3.Dot(eye.Position + way * depth - Expanded.Position, Expanded.Right);
        var room = HalfList + Shoulders * depth;
        if (MathF.Abs(reader) > ChangesSides)
            _isReaderRight = reader > 0;
        return depth < 1 || MathF.Abs(reader) > room ? 0
            : _isReaderRight ? reader - room
            : reader + room;
    }
}

/// Shows the list when the player enters this component's own area.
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

/// The completed and the remaining activities of a district.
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

using R3;

namespace Korrin.UI.Pets;

/// The texts on a pet's badge. They are terms, each with its parameters.
public sealed class PetInfoBadgeViewModel : ComponentViewModelBase
{
    public ReactiveProperty<Transform?> Target { get; } = new();
    public ReactiveProperty<float> Height { get; } = new();

    /// The player's hero, who may stand in front of the pet.
    public Func<Transform?> Hero { get; init; } = () => null;

    /// Whether the badge is hidden because there is something else to watch.
    public Func<bool> IsAside { get; init; } = () => false;
    public ReactiveProperty<string> Name { get; } = new("");
    public ReactiveProperty<bool> IsTame { get; } = new();
    public ReactiveProperty<(string Term, int Level)> Level { get; } = new(("", 0));
    public ReactiveProperty<(string Term, string Time)> Status { get; } = new(("", ""));

    /// The progress to the pet's next level; below 0 while the pet grows up.
    public ReactiveProperty<float> Progress { get; } = new(-1);
    public ReactiveProperty<string> ProgressText { get; } = new("");
    public ReactiveProperty<(string Term, int Wins)> DuelScore { get; } = new(("", 0));
}

/// Stays over its pet while the pet is near and visible.
public sealed class PetInfoBadgeView : ComponentViewBase<PetInfoBadgeViewModel>
{
    /// Units that the last line hangs below the badge's box, and the units a second in which the badge sinks when there is room again.
    private const float Hem = 24;
    private const float Sinking = 400;

    /// The height of a hero in metres, and the seconds in which a badge fades out that would cover the hero's back.
    private const float HeroHeight = 1.95f;
    private const float GiveWay = 0.2f;

    /// The width of the text, as a share of its box.
    private const float Words = 0.5f;

    private readonly List<Rect> _taken = [];
    private readonly List<PetInfoBadgeView> _badges = [];
    private float _lift;
    private float _inSight = 1;
    private Transform? _target;
    private float _height;
    private Canvas? _canvas;

    public required LocalizedLabel NameLabel { get; init; }
    public required LocalizedLabel LevelLabel { get; init; }
    public required LocalizedLabel StatusLabel { get; init; }
    public required LocalizedLabel DuelScoreLabel { get; init; }
    public required ValueBar ProgressBarFill { get; init; }
    public required Label ProgressLabel { get; init; }

    /// Metres from which the badge can be read.
    public float Distance { get; init; } = 12;

    /// Units that stay free at the lower edge, for the squad and the hero's skills.
    public float RoomBelow { get; init; } = 290;

    /// Units that stay free at the upper edge, for the buttons there.
    public float RoomAbove { get; init; } = 170;

    protected override void OnBind(PetInfoBadgeViewModel model)
    {
        Follow(model.Target, target => _target = target);
        Follow(model.Height, height => _height = height);
        Follow(model.Name, name => NameLabel.Term = name);
        Follow(model.Level, level => LevelLabel.SetTermWithParams(level.Term, level.Level));
        Follow(model.Status, status => StatusLabel.SetTermWithParams(status.Term, status.Time));
        Follow(model.DuelScore, score => DuelScoreLabel.SetTermWithParams(score.Term, score.Wins));
        Follow(
            model.IsTame,
            isTame =>
            {
                LevelLabel.SceneObject.IsActive = isTame;
                DuelScoreLabel.SceneObject.IsActive = isTame;
            }
        );
        Follow(
            model.Progress,
            progress =>
            {
                ProgressBarFill.SceneObject.IsActive = progress >= 0;
                ProgressBarFill.Value = MathF.Max(0, progress);
            }
        );
        Follow(model.ProgressText, text => ProgressLabel.Text = text);
    }

    protected override void OnEnabled() => Place();

    protected override void OnLateFrame() => Place();

    private void Place()
    {
        var group = Get<UiGroup>();
        group.Alpha = 0;
        if (ViewModel?.IsAside() != false || _target is not { IsAlive: true } target || Graphics.MainCamera is not { } camera)
            return;
        var above = target.Position + Vector3.Up * _height;
        var view = camera.ToView(above);
        _canvas ??= Find<Canvas>(In.Parents);
        if (view.Z < 0 || _canvas is null)
            return;
        var box = Get<UiBox>();
        var place = (new Vector2(view.X, view.Y) - new Vector2(0.5f)) * _canvas.Size;
        var lowest = RoomBelow + box.Size.Y / 2 - _canvas.Size.Y / 2;
        var highest = _canvas.Size.Y / 2 - box.Size.Y / 2 - RoomAbove;
        place.Y = Math.Clamp(place.Y, lowest, MathF.Max(lowest, highest));
        _lift = MathF.Max(FindLift(place, box.Size / 2, camera), _lift - Sinking * Clock.RealDelta);
        box.Offset = place + Vector2.UnitY * _lift;
        // If there is no free place below the buttons at the top, the badge stays hidden.
        if (box.Offset.Y > highest)
            return;
        _inSight = float.MoveTowards(_inSight, IsBehindHero(box, camera) ? 0 : 1, Clock.RealDelta / GiveWay);
        group.Alpha = ((Distance - Vector3.Distance(camera.Transform.Position, above)) / 2).Clamped01 * _inSight;
    }

    private bool IsBehindHero(UiBox box, SceneCamera camera)
    {
        if (ViewModel?.Hero() is not { IsAlive: true } hero)
            return false;
        var (feet, head) = (camera.ToScreen(hero.Position), camera.ToScreen(hero.Position + Vector3.Up * HeroHeight));
        if (feet.Z <= 0 || feet.Z > camera.ToScreen(_target!.Position).Z)
            return false;
        var area = box.ScreenArea;
        var words = Rect.Around(area.Center, area.Size * new Vector2(Words, 1));
        return words.Min.X < feet.X && feet.X < words.Max.X && words.Min.Y < head.Y && feet.Y < words.Max.Y;
    }

    /// Units that the badge has to rise so that it covers no button, sign, news, speech bubble or earlier badge.
    private float FindLift(Vector2 place, Vector2 half, SceneCamera camera)
    {
        if (Find<HintsPopupView>(In.Parents) is not { ViewModel: { } hints } view)
            return 0;
        _taken.Clear();
        view.AddNews(_taken);
        _taken.AddRange(hints.Speech);
        foreach (var offer in hints.Offers)
            if (offer.FindArea(camera) is { } area)
                _taken.Add(area);
        foreach (var other in Transform.Parent!.FindAll(In.Children, _badges))
        {
            if (other == this)
                break;
            if (other.Get<UiGroup>().Alpha > 0)
                _taken.Add(other.Get<UiBox>().ScreenArea);
        }
        _taken.Sort(static (one, other) => one.Min.Y.CompareTo(other.Min.Y));
        var space = Transform.Parent!.Get<UiBox>();
        var own = new Rect(place - half - Vector2.UnitY * Hem, place + half);
        var lift = Vector2.Zero;
        foreach (var area in _taken)
            if (space.TryToLocal(area, out var taken) && new Rect(own.Min + lift, own.Max + lift).Overlaps(taken))
                lift.Y = taken.Max.Y - own.Min.Y;
        return lift.Y;
    }
}

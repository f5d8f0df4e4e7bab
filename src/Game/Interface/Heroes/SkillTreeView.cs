namespace Korrin.UI;

/// Draws a tree of skills. Each chain hangs from its root, and the line from a learnt skill to the next one is lit.
public sealed class SkillTreeView : ComponentViewBase<SkillTreeViewModel>
{
    private const float LargestStep = 118;
    private const float WidestGap = 170;
    private const float CellShare = 0.76f;

    /// Real seconds in which the light runs along the line from a new skill.
    private const float LightSeconds = 0.35f;

    private readonly List<SkillView> _views = [];
    private readonly Dictionary<string, Vector2> _places = [];
    private SkillViewModel? _read;
    private float _step;
    private Tween _light;

    public required UiBox Root { get; init; }
    public required UiLine LitLinks { get; init; }
    public required UiLine DarkLinks { get; init; }
    public required SkillDetailsView SkillDetails { get; init; }

    /// Chains go from left to right instead of down.
    public bool IsLying { get; init; }

    protected override void OnBind(SkillTreeViewModel model)
    {
        Show(SkillDetails, model.SkillDetailsViewModel);
        Obey(model.UpdateSkillTree, _ => Create(model.Skills));
        Obey(model.PlayObtainAnimation, skill => Celebrate(model.Skills, skill));
        Create(model.Skills);
    }

    /// When the focus moves over the tree by keys, the details of each skill are shown on the way.
    protected override void OnFrame()
    {
        var read = Ui.Focus is { } focus ? _views.Find(view => view.Button.SceneObject == focus)?.ViewModel : null;
        if (read == _read)
            return;
        _read = read;
        ViewModel?.Read.Execute(read);
    }

    private void Celebrate(IReadOnlyList<IReadOnlyList<SkillViewModel>> tiers, string skill)
    {
        if (_views.Find(view => view.ViewModel?.SkillId.Value == skill) is not { ViewModel: { } learnt } cell)
            return;
        cell.Burst();
        SkillDetails.Burst();
        if (Ui.Focus is not null)
            Ui.Focus = cell.Button.SceneObject; // the button that had the focus is gone
        DrawLinks(tiers, learnt, 0);
        _light = Tween
            .Over(LightSeconds, share => DrawLinks(tiers, learnt, share))
            .With(Ease.QuadIn)
            .InRealTime()
            .TiedTo(this)
            .Then(() =>
            {
                foreach (var next in _views.Where(view => learnt.ChildrenSkills.Contains(view.ViewModel!.SkillId.Value)))
                    next.Swell();
            });
    }

    private void Create(IReadOnlyList<IReadOnlyList<SkillViewModel>> tiers)
    {
        _light.Stop();
        foreach (var view in _views)
            ComponentFactory!.Release(view);
        _views.Clear();
        Place(tiers);
        foreach (var skill in tiers.SelectMany(tier => tier).DistinctBy(skill => skill.SkillId.Value))
        {
            var view = (SkillView)ComponentFactory!.Get(skill, Root.Transform, useDi: true);
            _views.Add(view);
            var box = view.Get<UiBox>();
            box.Offset = _places[skill.SkillId.Value];
            box.Size = new Vector2(1.1f, 1) * (_step * CellShare);
        }
        DrawLinks(tiers);
    }

    /// The last skills of the chains stand side by side; a skill with several children stands above their middle.
    private void Place(IReadOnlyList<IReadOnlyList<SkillViewModel>> tiers)
    {
        _places.Clear();
        if (tiers.Count == 0)
            return;
        var skills = tiers.SelectMany(tier => tier).DistinctBy(skill => skill.SkillId.Value).ToDictionary(skill => skill.SkillId.Value);
        var columns = 0f;
        var depth = 0;
        foreach (var root in tiers[0])
            Put(root, 0);

        var area = Root.Size;
        var tierCount = depth + 1f;
        var (across, down) = IsLying ? (tierCount, columns) : (columns, tierCount);
        var gap = MathF.Min(WidestGap, area.X / across);
        _step = MathF.Min(LargestStep, area.Y / down);
        foreach (var (id, place) in _places.ToArray())
        {
            var (column, row) = IsLying ? (place.Y, place.X) : (place.X, place.Y);
            _places[id] = new((column - (across - 1) / 2f) * gap, ((down - 1) / 2f - row) * _step);
        }

        float Put(SkillViewModel skill, int tier)
        {
            if (_places.TryGetValue(skill.SkillId.Value, out var known))
                return known.X;
            _places[skill.SkillId.Value] = default;
            depth = Math.Max(depth, tier);
            var below = skill.ChildrenSkills.Where(child => skills.ContainsKey(child) && !_places.ContainsKey(child)).ToArray();
            var x = below.Length == 0 ? columns++ : below.Select(child => Put(skills[child], tier + 1)).ToArray().Average();
            _places[skill.SkillId.Value] = new(x, tier);
            return x;
        }
    }

    /// Draws the lines between skills. The lines from the latest skill are lit only for this share of their length.
    private void DrawLinks(IReadOnlyList<IReadOnlyList<SkillViewModel>> tiers, SkillViewModel? latest = null, float way = 1)
    {
        List<Vector2> lit = [];
        List<Vector2> dark = [];
        foreach (var skill in tiers.SelectMany(tier => tier))
        {
            foreach (var child in skill.ChildrenSkills.Where(_places.ContainsKey))
            {
                var from = Share(_places[skill.SkillId.Value]);
                var to = Share(_places[child]);
                var light =
                    !skill.IsObtained.Value ? from
                    : skill == latest ? Vector2.Lerp(from, to, way)
                    : to;
                if (light != from)
                    lit.AddRange([from, light]);
                if (light != to)
                    dark.AddRange([light, to]);
            }
        }
        LitLinks.Points = lit;
        DarkLinks.Points = dark;

        // The place of a cell on the slanted panel: the slant shifts the cells and the lines between them sideways.
        Vector2 Share(Vector2 place) => new Vector2(0.5f) + new Vector2(place.X + place.Y * Theme.Slant, place.Y) / Root.Size;
    }
}

/// A skill of the tree.
public sealed class SkillView : ComponentViewBase<SkillViewModel>
{
    /// Real seconds.
    private const float SwellSeconds = 0.12f;
    private const float BurstSeconds = 0.5f;
    private const float SwellSize = 1.16f;
    private const float BurstSize = 1.32f;

    public required Button Button { get; init; }
    public required SkillCellFace Face { get; init; }

    /// Plays the effect for a skill that was just learnt.
    public void Burst()
    {
        Swell(BurstSize);
        Tween.Over(BurstSeconds, share => Face.Burst = share).InRealTime().TiedTo(this);
    }

    /// Swells once, because the skill can be learnt from now on.
    public void Swell() => Swell(SwellSize);

    private void Swell(float size) =>
        Tween
            .InTurn(
                Tween.Scale(Transform, new(size), SwellSeconds),
                Tween.Scale(Transform, Vector3.One, SwellSeconds * 2).With(Ease.BackOut)
            )
            .InRealTime()
            .TiedTo(this);

    protected override void OnBind(SkillViewModel model)
    {
        Follow(model.Icon, icon => Face.Icon = icon);
        Follow(model.SkillState, state => Face.Stand = state);
        Follow(model.IsObtained, isObtained => Face.IsLearnt = isObtained);
        Follow(model.IsSelected, isSelected => Face.IsChosen = isSelected);
        Follow(model.Learning, share => Face.Filled = share);
        Follow(model.CanUpgradeSkill, canUpgrade => Face.CanBeHad = canUpgrade);
        OnClick(Button, () => model.Select.Execute(model));
    }
}

public sealed class SkillCellFace : ControlFace
{
    private const float BurstWidth = 46;

    private string _icon = "";
    private SkillUpgradeState _stand;
    private bool _isLearnt;
    private bool _isChosen;
    private bool _canBeHad;
    private float _filled;
    private float _burst = 1;

    public string Icon
    {
        get => _icon;
        set => Change(ref _icon, value);
    }
    public SkillUpgradeState Stand
    {
        get => _stand;
        set => Change(ref _stand, value);
    }
    public bool IsLearnt
    {
        get => _isLearnt;
        set => Change(ref _isLearnt, value);
    }
    public bool IsChosen
    {
        get => _isChosen;
        set => Change(ref _isChosen, value);
    }

    /// True when the player could pay for the skill.
    public bool CanBeHad
    {
        get => _canBeHad;
        set => Change(ref _canBeHad, value);
    }

    /// How far the colour has filled the skill from below, from 0 to 1.
    public float Filled
    {
        get => _filled;
        set => Change(ref _filled, value);
    }

    /// How far the burst of light around the skill has gone, from 0 to 1.
    public float Burst
    {
        get => _burst;
        set => Change(ref _burst, value);
    }

    protected override void Draw(UiPen pen)
    {
        var area = Raise(Box.Area);
        if (Burst < 1)
        {
            pen.Shape(Slab(area.Shrink(-BurstWidth * Burst), Theme.Paper with { A = 1 - Burst }, Theme.Radius + BurstWidth * Burst / 2));
            Glow(pen, area, AccentInk with { A = 1 - Burst }, BurstWidth);
        }
        var isLocked = !IsLearnt && Stand == SkillUpgradeState.Locked;
        var fill =
            IsLearnt ? AccentInk
            : isLocked ? Theme.Panel.Toward(Theme.Raised, 0.35f)
            : Theme.Raised;
        if (IsChosen || CanBeHad || Shine > 0)
            Glow(pen, area, AccentInk with { A = IsChosen ? 0.6f : 0.2f + 0.3f * Shine }, 14);
        if (IsChosen)
            pen.Shape(Slab(area.Shrink(-8), Theme.Paper, 12));
        if (IsChosen)
            pen.Shape(Slab(area.Shrink(-4), Theme.Panel, 9));
        pen.Shape(Slab(area.Move(-5 * Theme.Slant, -5), Theme.Night));
        pen.Shape(Edged(area, fill.Toward(Theme.Paper, 0.2f * Shine), fill.Toward(Theme.Night, 0.14f)));
        if (Filled > 0)
            pen.Shape(Slab(area.TakeBottom(area.Size.Y * Filled).On(area), AccentInk));
        var line =
            IsLearnt ? Theme.Night
            : isLocked ? Theme.Faint
            : Theme.Paper;
        pen.Icon(
            Icon,
            area.Center,
            area.Size.Y * 0.6f,
            line,
            IsLearnt ? Theme.Paper
                : isLocked ? fill
                : AccentInk,
            1
        );
        if (isLocked)
            pen.Icon("lock", new(area.Max.X - 4, area.Min.Y + 6), 24, Theme.Mist, Theme.Night, 1);
    }
}

/*
 * Draws the readiness of a skill in five ways. Each panel overrides only the ReloadBase setters it
 * has a use for and inherits empty ones for the rest, so a caller can send any value to whichever
 * panel is current. The setters store their values through Change, and DrawTile turns them into
 * shades, marks and numbers. Progress is kept in different senses: CooldownPanel stores the share
 * still missing, the other panels the share already reached.
 */
using Newtonsoft.Json;

namespace Korrin.UI;

/// A skill that is always ready.
public sealed class DefaultPanel : ReloadBase;

/// A shade that shrinks, and the remaining whole seconds.
public sealed class CooldownPanel : ReloadBase
{
    private bool _isShown;
    private float _fill;
    private int _seconds;

    [JsonIgnore]
    public override bool IsActive
    {
        get => _isShown;
        set => Change(ref _isShown, value);
    }
    public float Fill => _fill;
    public int Seconds => _seconds;

    public override void SetCooldown(float progress, float duration)
    {
        Change(ref _fill, 1 - progress);
        // Rounds up, so that the number disappears only at the very end: with a duration of 8 and
        // progress 0.3, 5.6 seconds remain and 6 is shown. Progress is clamped here but not in
        // _fill, where a negative value simply draws no shade.
        Change(ref _seconds, (int)MathF.Ceiling(duration * (1 - progress.Clamped01)));
    }

    protected override void DrawTile(UiPen pen, Rect area)
    {
        base.DrawTile(pen, area);
        if (!_isShown)
            return;
        DrawShade(pen, area, _fill);
        if (_seconds > 0)
            DrawNumber(pen, area, _seconds);
    }
}

/// One mark for each charge, and their number.
public sealed class ChargePanel : ReloadBase
{
    private const float PunchSeconds = 0.25f;
    private const float MarkHeight = 12;
    private bool _isShown;
    private float _fill;
    private float _spent;
    private int _segments;
    private int _count = -1;
    /// <summary>
    /// No whole number of spent charges equals -1, so the first value that arrives always starts
    /// the swelling.
    /// </summary>
    private int _currentCharge = -1;
    private float _punch;

    [JsonIgnore]
    public override bool IsActive
    {
        get => _isShown;
        set => Change(ref _isShown, value);
    }
    public float Fill => _fill;

    /// Used charges, with fractions.
    public float Spent => _spent;

    /// The number to show; empty for a skill with a single charge.
    public string Count => _count < 0 ? "" : Digits.Of(_count);

    /// <summary>
    /// With 1.5 of 3 charges, 1.5 are spent, the fill is 0.5 and the number shown is 1.
    /// </summary>
    public override void SetStartData(float currentCharges, float maxCharges)
    {
        ChangeSpent(maxCharges - currentCharges);
        SetSegments(maxCharges, currentCharges);
        Change(ref _fill, currentCharges / maxCharges);
    }

    public override void SetCharges(float progress, float maxCharges)
    {
        Change(ref _fill, progress);
        var charges = maxCharges * progress.Clamped01;
        // Uses _segments as the previous call left it, so SetStartData has to come first. With 3
        // segments and progress 0.5, charges and spent are both 1.5.
        ChangeSpent(_segments - charges);
        SetSegments(maxCharges, charges);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (_punch <= 0)
            return;
        _punch = MathF.Max(0, _punch - Clock.Delta / PunchSeconds);
        Redraw();
    }

    protected override void DrawTile(UiPen pen, Rect area)
    {
        base.DrawTile(pen, area);
        // The missing part of the charge now being restored: a fill of 0.5 with 3 segments is 1.5
        // charges, so 0.5 is missing. At a whole number of charges the remainder is 0 and this
        // gives 1, which means that no charge is partly restored; the icon is then darkened
        // completely only if the skill is not ready.
        var missing = 1 - _fill * _segments % 1;
        if (_isShown && missing < 1)
            DrawShade(pen, area, missing);
        else if (_isShown && !IsReady)
            DrawShade(pen, area, 1);
        if (_segments > 1)
            DrawMarks(pen, area);
        if (_count < 0)
            return;
        // The sine is 0 at both ends of the swelling, so the size goes from 0.3 of the height up
        // to 0.42 and back without a jump.
        var size = area.Size.Y * (0.3f + 0.12f * MathF.Sin(_punch * MathF.PI));
        Write(
            pen,
            Count,
            new(area.Max.X - area.Size.X * 0.14f, area.Min.Y + area.Size.Y * 0.24f),
            Looks.Heading.OverWorld(4) with
            {
                Size = size,
            }
        );
    }

    private void DrawMarks(UiPen pen, Rect area)
    {
        // Marks share the width of the button but are at most 26 wide: with a width of 130 and 6
        // charges, each gets 20, of which 2 are the gap.
        var width = MathF.Min(26, (area.Size.X - 10) / _segments);
        var left = area.Center.X - width * _segments / 2 + area.Size.Y * Theme.Slant / 2 + MarkHeight * Theme.Slant;
        for (var i = 0; i < _segments; i++)
        {
            var mark = new Rect(new(left + i * width, area.Max.Y + 1), new(left + (i + 1) * width - 2, area.Max.Y + 1 + MarkHeight));
            pen.Shape(Slab(mark, Theme.Night, 3));
            // Marks empty from the right: with 3 segments and 1.5 spent, they are 1, 0.5 and 0
            // full. Only a completely full mark gets the accent colour.
            var full = (_segments - _spent - i).Clamped01;
            if (full > 0)
                pen.Shape(Slab(mark.Shrink(3).TakeLeft((mark.Size.X - 6) * full), full == 1 ? AccentInk : Theme.Mist, 1));
        }
    }

    /// The number swells for a moment when a whole charge is used or restored.
    private void ChangeSpent(float spent)
    {
        Change(ref _spent, spent);
        // Only a change of the whole part counts: going from 1.2 to 1.7 does nothing, while going
        // from 1.7 to 2.1 starts the swelling.
        var whole = (int)MathF.Floor(spent);
        if (whole == _currentCharge)
            return;
        _currentCharge = whole;
        _punch = 1;
    }

    private void SetSegments(float maxCharges, float charges)
    {
        Change(ref _segments, (int)maxCharges);
        // The value -1 hides the number. Fractions are cut off, so a charge counts only once it is
        // complete.
        Change(ref _count, maxCharges == 1 ? -1 : (int)charges);
    }
}

/// The ultimate skill: it fills with energy, and shines when it is full.
public sealed class UltimatePanel : ReloadBase
{
    private const float PulseSeconds = 1.1f;
    private bool _isFull;
    private float _fill;

    public float Fill => _fill;

    public bool IsVisible
    {
        set
        {
            SceneObject.IsActive = value;
            // Hiding also ends the shine, and showing the panel again works it out afresh from the
            // stored fill.
            SetAnimationActive(value && _fill >= 1);
        }
    }

    /// <summary>
    /// Set from two sides: by the fill in this class and by the readiness in SkillInputView. The
    /// later call wins.
    /// </summary>
    public override void SetAnimationActive(bool value) => Change(ref _isFull, value);

    public override void SetFillProgress(float value)
    {
        Change(ref _fill, value);
        SetAnimationActive(value >= 1);
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        // The pulse depends on the time, so a full panel has to be redrawn in each frame even if
        // no value changes.
        if (_isFull)
            Redraw();
    }

    protected override void DrawTile(UiPen pen, Rect area)
    {
        if (_isFull)
        {
            // Runs from 0 to 1 and back every 1.1 seconds of real time, which takes the glow's
            // opacity from 0.35 to 0.75. The remainder is taken before the cast to float, so that
            // precision does not suffer as the time grows.
            var pulse = 0.5f + 0.5f * MathF.Sin((float)(Clock.RealNow / PulseSeconds % 1) * MathF.Tau);
            Glow(pen, area, AccentInk with { A = 0.35f + 0.4f * pulse }, 18 + 8 * pulse);
            pen.Shape(Slab(area.Move(5, -6), Theme.Night with { A = 0.5f }));
            pen.Shape(Edged(area, AccentInk.Toward(Theme.Paper, 0.12f), AccentInk.Toward(Theme.Night, 0.12f)));
            pen.Dots(Slab(area.Shrink(Theme.Outline), Theme.Paper with { A = 0.5f }, 4), 11, new(0.6f, 0.8f), 0, 0.45f);
            DrawIcon(pen, area, Theme.Night, Theme.Paper);
            return;
        }
        DrawGround(pen, area, Theme.PanelFoot);
        var inner = area.Shrink(Theme.Outline);
        var full = inner.TakeBottom(inner.Size.Y * _fill.Clamped01).On(area);
        if (_fill > 0)
            pen.Shape(Slab(full, AccentInk.Toward(Theme.PanelFoot, 0.45f), 3));
        DrawIcon(pen, area, Theme.Mist);
    }
}

/// A skill that works by itself; the panel shows how it recharges.
public sealed class PassiveCooldownPanel : ReloadBase
{
    private bool _isShown;
    private float _fill;
    private int _figure = -1;

    [JsonIgnore]
    public override bool IsActive
    {
        get => _isShown;
        set => Change(ref _isShown, value);
    }
    public float Fill => _fill;
    public int Figure => _figure;

    /// <summary>
    /// The maximum is ignored. The figure is rounded up, so 2.3 gives 3; it is drawn only while no
    /// progress is shown, and only above 1.
    /// </summary>
    public override void SetStartData(float currentCharges, float maxCharges) => Change(ref _figure, (int)MathF.Ceiling(currentCharges));

    public override void SetCooldown(float progress, float duration) => Change(ref _fill, progress);

    protected override void DrawTile(UiPen pen, Rect area)
    {
        base.DrawTile(pen, area);
        if (_isShown)
            DrawShade(pen, area, 1 - _fill);
        else if (_figure > 1)
            DrawNumber(pen, area, _figure);
    }
}

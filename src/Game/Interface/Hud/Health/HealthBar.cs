/*
 * Draws health bars and animates their changes. HealthBar becomes active once it has both a
 * configuration and an active scene object; values set earlier are only stored. After that
 * SetHealthImpact notes the time and the starting shares, and Move derives the current shares from
 * the clock in each frame until nothing moves or blinks. EliteEnemyHealthBar does not use this
 * path: it runs a routine of its own that writes HealthFill and HealthImpactFill of its Bar, and
 * it also manages the life icons.
 */
using Newtonsoft.Json;

namespace Korrin.UI;

/// Health as a slanted bar. It moves to its new value, the lost part stays visible for a moment, and the bar blinks when little is left.
/// All motion is calculated from the time, so that a resting bar costs nothing and a hidden one stays up to date.
public sealed class HealthBar : UiGraphic
{
    private const float ThickFrom = 14;

    /// The least length of the bar while the unit lives.
    private const float Sliver = 5;
    private static readonly Color Ground = Color.Hex("#2A336F");
    private HealthBarConfiguration? _configuration;
    private UiGroup? _canvasGroup;
    /// <summary>
    /// Set once by TryActivate and never cleared. While it is true, _configuration is not null,
    /// which the code below relies on.
    /// </summary>
    private bool _isEnabled;
    /// <summary>
    /// The share that the bar is heading for; _healthFill and _healthImpactFill are the shares
    /// drawn now.
    /// </summary>
    private float _currentHealth = 1;
    private float _healthFill = 1;
    private float _healthImpactFill = 1;
    private Color _top;
    private Color _foot;
    private Color _impact;
    /// <summary>
    /// Each of these three is the start time of an animation, and NaN means that it is not running.
    /// Test them with IsNaN, since NaN is not equal even to itself.
    /// </summary>
    private double _hitTime = double.NaN;
    private double _showTime = double.NaN;
    private double _blinkTime = double.NaN;
    private float _previousHealth;
    private float _previousImpact;
    /// <summary>
    /// Size of the mark at the end of the bar. 1 is the state of rest, in which Draw leaves it out.
    /// </summary>
    private float _separator = 1;

    /// True when other code sets the opacity of the group.
    public bool IgnoreChangeAlpha { get; init; }
    public bool IsSkipPlayEnableAnimation { get; init; }
    public float Slant { get; init; } = Theme.Slant;

    /// Colours that take the place of those in the configuration.
    public Gradient? OwnColor { get; init; }

    /// The number of equal parts between which marks are drawn.
    public int Parts { get; init; } = 1;

    /// Draws marks at these shares instead.
    [JsonIgnore]
    public IReadOnlyList<float> Borders
    {
        get;
        set => Change(ref field, value);
    } = [];
    public float HealthFill
    {
        get => _healthFill;
        set => Change(ref _healthFill, value);
    }
    public float HealthImpactFill
    {
        get => _healthImpactFill;
        set => Change(ref _healthImpactFill, value);
    }
    public bool IsBlinking => !double.IsNaN(_blinkTime);
    public bool IsMoving => !double.IsNaN(_hitTime) || !double.IsNaN(_showTime);

    public float Alpha
    {
        set
        {
            // The group is looked up among the parents on first use and then kept. Without a group
            // nothing happens.
            if (!IgnoreChangeAlpha && (_canvasGroup ??= Find<UiGroup>(In.Parents)) is { } group)
                group.Alpha = value;
        }
    }

    public void SetConfiguration(HealthBarConfiguration? configuration)
    {
        if (configuration is null)
            return;
        _configuration = configuration;
        ShowColors();
        TryActivate();
    }

    public void SetHealth(float value)
    {
        // Stored before the check, so that a bar that is not active yet begins with this share in
        // TryActivate.
        _currentHealth = value;
        if (!_isEnabled)
            return;
        HasFrames = true;
        _currentHealth = _configuration!.HealthPattern.At(value);
        TrySetLowHealthAnimation(_currentHealth);
        // While the bar blinks, Move sets its colours. Once the health has risen enough to end the
        // blinking, this brings the normal ones back.
        if (!IsBlinking)
            ShowColors();
        StopAnimation();
    }

    public void SetHealthImpact(float value)
    {
        SetHealth(value);
        if (!_isEnabled)
            return;
        // Must come after SetHealth, which clears the time through StopAnimation. The motion
        // starts from the shares drawn now, so a second hit does not make the bar jump: if a fall
        // from 1 to 0.6 has reached 0.8, the next one begins at 0.8.
        _hitTime = Clock.Now;
        _previousHealth = _healthFill;
        _previousImpact = _healthImpactFill;
        Alpha = _configuration!.TakeHitAlpha;
        Move();
    }

    public void SetHealthNoImpact(float value)
    {
        SetHealth(value);
        HealthFill = value;
    }

    /// Sets the bar to this share at once, without animation. A bar that was never shown begins with this share.
    public void StandAt(float share) => HealthFill = HealthImpactFill = _currentHealth = share;

    public void SetIsVisible(bool isVisible) => Alpha = isVisible ? 1 : 0;

    public void Reset()
    {
        HealthFill = 1;
        HealthImpactFill = 1;
        StopAnimation();
    }

    /// Stops the bar where it is.
    public void StopAnimation()
    {
        if (!double.IsNaN(_showTime))
            Color = _configuration!.InitializeAnimation.Color.At(1); // ends the tint of the appearing bar
        _hitTime = double.NaN;
        _showTime = double.NaN;
    }

    public void ApplyBaseAlpha() => Alpha = GetCurrentAlpha();

    public float GetCurrentAlpha() =>
        _configuration is not { } look ? 1
        : _currentHealth <= look.LowHealthValue ? look.LowHealthAlphaValue
        : look.DefaultAlpha;

    protected override void OnEnabled() => TryActivate();

    protected override void OnFrame()
    {
        if (IsMoving || IsBlinking)
            Move();
        // Checked again after Move, which may just have ended the last animation; then the bar
        // asks for no more frames.
        HasFrames = IsMoving || IsBlinking;
    }

    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        var edge = area.Size.Y > ThickFrom ? Theme.Outline : Theme.ThinOutline;
        pen.Shape(Slab(area, Theme.Night, 4));
        var inner = area.Shrink(edge);
        pen.Shape(Slab(inner, Ground, 2));
        // Drawn under the health, so only the part beyond it can be seen: with shares of 0.9 and
        // 0.6, the stretch from 0.6 to 0.9.
        if (_healthImpactFill > _healthFill)
            pen.Shape(Slab(inner.TakeLeft(inner.Size.X * _healthImpactFill.Clamped01), _impact, 2));
        // With an inner width of 200, a share of 0.01 would be 2 long and is drawn 5 long. At 0
        // nothing is drawn.
        var fill = inner.TakeLeft(MathF.Max(Sliver, inner.Size.X * _healthFill.Clamped01));
        if (_healthFill > 0)
            pen.Shape(Slab(fill, _top * Color, 2) with { Foot = _foot * Color });
        // Borders take precedence over Parts. Four parts give marks at 0.25, 0.5 and 0.75, none at
        // the ends.
        for (var part = 1; part < Parts && Borders.Count == 0; part++)
            Mark((float)part / Parts);
        for (var i = 0; i < Borders.Count; i++)
            Mark(Borders[i]);
        if (_separator <= 1.01f || _healthFill <= 0)
            return;
        var mark = Rect.Around(new(fill.Max.X, inner.Center.Y), new(3 * _separator, inner.Size.Y * _separator));
        pen.Shape(Slab(mark, Theme.Paper, 1));

        void Mark(float share)
        {
            var x = inner.Min.X + inner.Size.X * share;
            pen.Shape(Slab(new(new(x - 1.5f, inner.Min.Y), new(x + 1.5f, inner.Max.Y)), Theme.Night, 0));
        }
    }

    /// Runs once, as soon as the bar is active and has its configuration.
    private void TryActivate()
    {
        // Called both when the configuration arrives and when the bar is enabled, so the two may
        // come in either order.
        if (_isEnabled || _configuration is not { } look || !SceneObject.IsActiveInScene)
            return;
        if (!IsSkipPlayEnableAnimation && look.PlayInitializeAnimation)
            _showTime = Clock.Now;
        else
        {
            HealthFill = _currentHealth;
            HealthImpactFill = _currentHealth;
        }
        // With the appearing animation the base opacity is applied at its end, in Appear.
        if (!IsSkipPlayEnableAnimation && !look.PlayInitializeAnimation)
            ApplyBaseAlpha();
        _isEnabled = true;
        HasFrames = true;
        // Calculates the first step at once, so that the bar is not drawn full before it begins to
        // appear.
        if (IsMoving)
            Move();
    }

    private void TrySetLowHealthAnimation(float health)
    {
        if (_configuration!.LowHealthAnimation is not { IsActive: true } low)
            return;
        if (health > low.HealthCondition)
            _blinkTime = double.NaN;
        else if (!IsBlinking)
            _blinkTime = Clock.Now;
    }

    private void Move()
    {
        var look = _configuration!;
        if (!double.IsNaN(_showTime))
            Appear(look.InitializeAnimation);
        if (!double.IsNaN(_hitTime))
            Follow(look);
        if (!IsBlinking)
            return;
        // The remainder repeats the loop: 2 seconds at a duration of 0.8 are 2.5 rounds, so the
        // share is 0.5. A duration of 0 holds the first colour instead of dividing by zero.
        var share =
            look.LowHealthAnimation.BlinkDuration > 0 ? (float)((Clock.Now - _blinkTime) / look.LowHealthAnimation.BlinkDuration % 1) : 0;
        var ink = look.LowHealthAnimation.ColorLoop.At(share);
        Change(ref _top, ink);
        Change(ref _foot, ink);
    }

    private void Appear(ShowHealthBarAnimationConfiguration look)
    {
        var share = ShareSince(_showTime, look.AnimationDuration);
        // Both shares grow together, so no lost part is visible while the bar appears.
        HealthFill = HealthImpactFill = _currentHealth * look.FillHealthPattern.At(share).Clamped01;
        Color = look.Color.At(share);
        Transform.LocalScale = Vector3.One + look.PanelScale * look.ScalePattern.At(share).Clamped01;
        Change(ref _separator, 1 + look.SeparatorScale.X * look.SeparatorScalePattern.At(share).Clamped01);
        if (share < 1)
            return;
        _showTime = double.NaN;
        ApplyBaseAlpha();
    }

    /// Moves the bar first, then the part that was lost.
    private void Follow(HealthBarConfiguration look)
    {
        var main = ShareSince(_hitTime, look.ImpactMainDuration);
        // The lost part waits for the main motion and the delay. With durations of 0.2 and 0.5 and
        // a delay of 0.3, it starts to shrink 0.5 seconds after the hit and is done after 1
        // second.
        var impact = main < 1 ? 0 : ShareSince(_hitTime + look.ImpactMainDuration + look.ImpactDelay, look.ImpactShowDuration);
        HealthFill = float.Lerp(_previousHealth, _currentHealth, main);
        if (impact > 0)
            HealthImpactFill = float.Lerp(_previousImpact, _currentHealth, impact);
        // The average lets the pattern run once over both motions: it reaches 0.5 when the bar
        // stands still, waits there during the delay and ends with the lost part.
        Change(ref _separator, 1 + look.SeparatorScale.X * look.SeparatorScalePattern.At((main + impact) / 2).Clamped01);
        if (impact >= 1)
            _hitTime = double.NaN;
    }

    /// <summary>
    /// The share of an animation that has passed, from 0 to 1. A start that lies in the future
    /// gives 0, and a duration of 0 counts as finished.
    /// </summary>
    private static float ShareSince(double start, float duration)
    {
        var passed = Clock.Now - start;
        return passed < 0 ? 0
            : duration > 0 ? MathF.Min(1, (float)(passed / duration))
            : 1;
    }

    private void ShowColors()
    {
        if (_configuration is not { } look)
            return;
        // OwnColor replaces only the colours of the health; the lost part keeps the one from the
        // configuration.
        var colors = OwnColor ?? look.HealthColor;
        Change(ref _top, colors.At(1));
        Change(ref _foot, colors.At(0));
        Change(ref _impact, look.HealthImpactColor.At(1));
    }

    private UiShape Slab(Rect area, Color color, float radius) => new(area, color) { Slant = Slant, Radius = radius };
}

/// The health of an important unit, with icons for its lives.
public sealed class EliteEnemyHealthBar : SceneComponent
{
    private const float LoseLifeSeconds = 0.6f;

    private readonly List<SceneObject> _lifeGameObjects = [];
    private readonly CoroutineContainer _setHealthImpactAnimationRoutine = new();
    private HealthBarConfiguration _enemyHealthBarConfiguration = new();
    /// <summary>
    /// The share last asked for, stored before the animation starts, so that OnDisabled can jump to
    /// it.
    /// </summary>
    private float _health = 1;

    /// Shows the health, and the part that was lost.
    public required HealthBar Bar { get; init; }
    public Transform? LifeParent { get; init; }

    public void SetEnemyConfiguration(HealthBarConfiguration? configuration)
    {
        if (configuration is null)
            return;
        _enemyHealthBarConfiguration = configuration;
        Bar.SetConfiguration(configuration);
    }

    public void SetHealthImpact(float health) => _setHealthImpactAnimationRoutine.Start(SetImpact(_health = health));

    public void SetHealthNoImpact(float health)
    {
        // The routine has to stop first, or its next step would overwrite the shares set here.
        _setHealthImpactAnimationRoutine.Stop();
        Bar.StandAt(_health = health);
    }

    public void SetIsVisible(bool isVisible) => SceneObject.IsActive = isVisible;

    public void Reset()
    {
        SetHealthNoImpact(1);
        foreach (var life in _lifeGameObjects)
            life.Destroy();
        _lifeGameObjects.Clear();
    }

    /// Sets the icons of the lives.
    public void SetLifeIcons(IReadOnlyList<Sprite> lifeIcons)
    {
        // Adds to the icons that are already there; Reset removes them. The last one added is the
        // first to be lost.
        foreach (var icon in lifeIcons)
        {
            var life = new SceneObject("Heart");
            life.Transform.AttachTo(LifeParent);
            life.Transform.LocalScale = Vector3.One;
            life.Add(new UiBox { Size = new(30) });
            life.Add(
                new Picture
                {
                    Icon = icon.Path,
                    Color = Theme.Night,
                    IconArea = Theme.Danger,
                    CatchesPointers = false,
                }
            );
            _lifeGameObjects.Add(life);
        }
    }

    public void LoseLife()
    {
        if (_lifeGameObjects is not [.., var life])
            return;
        // Leaves the list before it has shrunk, so that another loss within the 0.6 seconds takes
        // the next icon. With no icons left, the method does nothing.
        _lifeGameObjects.Remove(life);
        Tween.Scale(life.Transform, Vector3.Zero, LoseLifeSeconds).With(Ease.BackIn).TiedTo(life.Transform).Then(() => life.Destroy());
    }

    /// A bar that is hidden during its animation shows the final value when it is visible again.
    protected override void OnDisabled() => SetHealthNoImpact(_health);

    private Routine SetImpact(float health)
    {
        var look = _enemyHealthBarConfiguration;
        var from = Bar.HealthFill;
        yield return Wait.For(
            CoroutineExtention.StartLerp(look.ImpactMainDuration, share => Bar.HealthFill = float.Lerp(from, health, share))
        );
        yield return Wait.Seconds(look.ImpactDelay);
        // Read only after the first motion has ended, because both lambdas share this variable and
        // an earlier change would shift the health as well.
        from = Bar.HealthImpactFill;
        yield return Wait.For(
            CoroutineExtention.StartLerp(look.ImpactShowDuration, share => Bar.HealthImpactFill = float.Lerp(from, health, share))
        );
    }
}

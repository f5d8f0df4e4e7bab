using System.Globalization;
using Newtonsoft.Json;

namespace Korrin.UI;

/// The icon on a skill button, and its colours.
public sealed record AvaliableButtonContoller
{
    public Color ActiveBackrgoundColor { get; init; } = Theme.Paper;
    public Color DisabledBackrgoundColor { get; init; } = Theme.Faint;
}

/// Draws how ready a skill is, around its icon. A button has one panel of each kind and shows the one that fits.
public abstract class ReloadBase : DrawnWidget
{
    private const float FlashSeconds = 0.35f;
    private const float IconShare = 0.52f;

    /// Seconds of game time for which a skill must have been unavailable before its return is worth a flash. Time in an open window does
    /// not count.
    private const float ShortestWait = 0.5f;
    private static readonly Color Shade = Theme.Night with { A = 0.72f };
    private Sprite? _sprite;
    private bool _isReady;
    private float _flash;

    /// When the skill became unavailable; infinity if it was never ready before, so that it does not flash the first time.
    private double _since = double.PositiveInfinity;

    public AvaliableButtonContoller Icon { get; init; } = new();

    /// Whether progress is shown.
    [JsonIgnore]
    public virtual bool IsActive { get; set; }
    protected bool IsReady => _isReady;
    protected Color Ink => _isReady ? Icon.ActiveBackrgoundColor : Icon.DisabledBackrgoundColor;

    public virtual void SetStartData(float currentCharges, float maxCharges) { }

    public virtual void SetCooldown(float progress, float duration) { }

    public virtual void SetCharges(float progress, float maxCharges) { }

    public virtual void SetAnimationActive(bool value) { }

    public virtual void SetFillProgress(float value) { }

    public void SetWrapperActive(bool value) => SceneObject.IsActive = value;

    public void SetSprite(Sprite? sprite) => Change(ref _sprite, sprite);

    /// Lights or dims the icon. A skill that has just become ready flashes; a button that is only shown again does not.
    public void SetSpriteActive(bool value, bool isNews)
    {
        if (_isReady && !value)
            _since = Clock.Now;
        if (isNews && value && !_isReady && Clock.Now - _since > ShortestWait)
        {
            _flash = 1;
            if (IsActive)
                GlobalAudioPlayer.PlaySFX("SkillReady");
        }
        Change(ref _isReady, value);
    }

    protected override void OnFrame()
    {
        if (_flash <= 0)
            return;
        _flash = MathF.Max(0, _flash - Clock.RealDelta / FlashSeconds);
        Redraw();
    }

    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        if (_flash > 0)
            Glow(pen, area, AccentInk with { A = _flash }, 16);
        DrawTile(pen, area);
        if (_flash > 0)
            pen.Shape(Slab(area.Shrink(Theme.Outline), Theme.Paper with { A = _flash * 0.6f }, 4));
    }

    protected virtual void DrawTile(UiPen pen, Rect area)
    {
        DrawGround(pen, area, _isReady ? Theme.Raised : Theme.PanelFoot);
        DrawIcon(pen, area, Ink);
    }

    protected void DrawGround(UiPen pen, Rect area, Color color)
    {
        pen.Shape(Slab(area.Move(5, -6), Theme.Night with { A = 0.5f }));
        pen.Shape(Edged(area, color.Toward(Theme.Paper, 0.04f), color.Toward(Theme.Night, 0.25f)));
        var foot = area.Shrink(Theme.Outline + 5, Theme.Outline + 4).TakeBottom(4).On(area);
        pen.Shape(Slab(foot, _isReady ? AccentInk : Theme.Faint with { A = 0.5f }, 2));
    }

    /// Draws the icon with the pen, so that it is sharp at every size.
    protected void DrawIcon(UiPen pen, Rect area, Color ink, Color? shine = null)
    {
        if (_sprite is null)
            return;
        var size = area.Size.Y * IconShare;
        if (_sprite.Path is { Length: > 0 } name && pen.Font?.Icon(name) is not null)
            pen.Icon(name, area.Center, size, ink, shine ?? (_isReady ? AccentInk : null), 0.95f);
        else
            pen.Picture(_sprite.Texture, new UiShape(Rect.Around(area.Center, new(size)), ink), new(Vector2.Zero, Vector2.One));
    }

    /// Darkens the part of the icon that is not ready yet, from the top.
    protected static void DrawShade(UiPen pen, Rect area, float share)
    {
        if (share <= 0)
            return;
        var inner = area.Shrink(Theme.Outline);
        pen.Shape(Slab(inner.TakeTop(inner.Size.Y * share).On(area), Shade, 3));
    }

    protected static void DrawNumber(UiPen pen, Rect area, int number) =>
        Write(pen, Digits.Of(number), area.Center, Looks.Heading.OverWorld(4) with { Size = area.Size.Y * 0.42f });
}

/// Small numbers as cached strings, so that counting allocates nothing.
public static class Digits
{
    private static readonly string[] Known = [.. Enumerable.Range(0, 100).Select(number => number.ToString(CultureInfo.InvariantCulture))];

    public static string Of(int number) => number is >= 0 and < 100 ? Known[number] : number.ToString(CultureInfo.InvariantCulture);
}

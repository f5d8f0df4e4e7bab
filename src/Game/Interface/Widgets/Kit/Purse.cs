namespace Korrin.UI;

/// The amount of one resource in the shop. The number counts to its new value. During play, `ResourcesPopupView` shows the amounts.
public sealed class Purse : DrawnWidget
{
    private const float CountSeconds = 0.6f;

    private string _icon = "cash";
    private float _shown;
    private int _from;
    private float _share = 1;

    public string Icon
    {
        get => _icon;
        set => Change(ref _icon, value);
    }

    public int Amount
    {
        get;
        set
        {
            if (field == value)
                return;
            _from = (int)_shown;
            _share = IsWorking ? 0 : 1;
            field = value;
            if (_share == 1)
                _shown = value;
            Redraw();
        }
    }

    public static Color InkOf(string icon) =>
        icon switch
        {
            "gem" => Theme.Gem,
            "cash" => Theme.Cash,
            "energy" => Theme.Energy,
            _ => Theme.Paper,
        };

    protected override void OnFrame()
    {
        if (_share == 1)
            return;
        _share = MathF.Min(1, _share + Clock.RealDelta / CountSeconds);
        _shown = _from + (Amount - _from) * Ease.CubicOut.At(_share);
        Redraw();
    }

    protected override void Draw(UiPen pen)
    {
        var area = Box.Area;
        pen.Shape(Edged(area, Theme.PanelFoot with { A = 0.92f }, outline: Theme.ThinOutline));
        pen.Icon(Icon, new(area.Min.X + 30, area.Center.Y), 34, Theme.Night, InkOf(Icon), 0.9f);
        Write(pen, Texts.Number(MathF.Round(_shown)), new(area.Max.X - 22, area.Center.Y), Looks.Strong, area.Size.X - 80, TextAlign.Right);
    }
}
